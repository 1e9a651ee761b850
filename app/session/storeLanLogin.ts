import type { NasSession } from "../nas/session.ts"
import { logins } from "./logins.ts"

/** Keeps the login of a NAS reached without the cloud: for the next start, and for the address form. */
export function storeLanLogin({ client, password, address }: NasSession) {
  const form = { username: client.user, IP: address.host, PORT: address.port, domainName: address.domainName }
  logins.last.set({ logType: 1, ...form, passwd: password, isDomainLogin: address.domainName !== "" })
  logins.address.set({ ...form, passwd: "" })
}
