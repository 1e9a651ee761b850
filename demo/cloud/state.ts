/** What the cloud keeps. Times are milliseconds since 1970, unless a record goes over the wire as it is. */
export interface CloudState {
  accounts: Account[]
  devices: Device[]
  shares: Share[]
  tokens: { hash: string; account: string; ends: number }[]
  /** SMS codes by phone. */
  codes: Record<string, SmsCode>
  proofs: { hash: string; phone: string; ends: number }[]
  /** Where a domain name leads: "<address>:<port>". */
  domains: Record<string, string>
}

export interface Account {
  id: string
  /** Calling code, "86" for the mainland. */
  country: string
  /** Without the calling code. No two accounts have the same, whatever their country. */
  phone: string
  userName: string
  /** Sealed digest of the password. */
  password: string
  wrongPasswords: number
  lockedUntil: number
}

export interface Device {
  serial: string
  registerCode: string
  model: string
  name: string
  /** Version and state of a device that is not one of the demo's NAS. */
  version: string
  online: boolean
  owner: string | null
}

export interface Share {
  shareId: string
  deviceSerial: string
  /** Account id. */
  receiver: string
  /** The name that the receiver gave the device. */
  name?: string
  shareTo: string
  description: string
  /** Seconds. */
  startTime: number
  endTime: number
}

export interface SmsCode {
  /** Sealed; gone once it was used. */
  code?: string
  ends: number
  wrongTries: number
  /** When codes were sent lately. */
  sent: number[]
}

/** The number as other accounts write it: the calling code in front, outside the mainland. */
export function sharedAs(account: Pick<Account, "country" | "phone">): string {
  return account.country === "86" ? account.phone : account.country + account.phone
}
