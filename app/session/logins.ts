import { CloudManager } from "../cloud/CloudManager.ts"
import { phone } from "../phone.ts"

/** The login that the next start repeats. A sign-out leaves only `isDomainLogin`. */
export type UserData =
  | {
      logType: 1
      username: string
      passwd: string
      IP: string
      PORT: string
      isDomainLogin: boolean
      domainName: string
    }
  | { logType: 0; username: string; passwd: string; /** Absent for the mainland. */ countryCode?: string }
  | { logType?: undefined; isDomainLogin: boolean }

/** Fills the address form. Its password stays empty: the user types it each time. */
interface AddressLogin {
  username: string
  passwd: string
  IP: string
  PORT: string
  domainName: string
}

export interface AccountLogin {
  username: string
  passwd: string
}

/** A login in the phone's credential store, as JSON. One that can't be read counts as none. */
function login<Value>(key: string) {
  return {
    get(): Value | undefined {
      try {
        const value: unknown = JSON.parse(phone.credentials.get(key) ?? "null")
        return typeof value === "object" && value !== null ? (value as Value) : undefined
      } catch {
        return undefined
      }
    },
    set(value: Value) {
      phone.credentials.set(key, JSON.stringify(value))
    },
    remove() {
      phone.credentials.remove(key)
    },
  }
}

export const logins = {
  last: login<UserData>("userData"),
  address: login<AddressLogin>("IPuserData"),
  cloud: login<AccountLogin>("ClouduserData"),
  /** The NAS login of one device. Another account may share the device, but not the login. */
  device(serial: string) {
    const stored = login<AccountLogin & { account?: string }>(serial)
    const account = CloudManager.session?.username
    return {
      get(): AccountLogin | undefined {
        const { account: owner, ...known } = stored.get() ?? {}
        return owner === account && "username" in known ? known : undefined
      },
      set: (known: AccountLogin) => stored.set({ ...known, account }),
    }
  },
}

export function isDomainLogin() {
  const last = logins.last.get()
  return last !== undefined && "isDomainLogin" in last && last.isDomainLogin === true
}
