/** Where a NAS is. `domainName` is "" unless the user came by one. */
export interface NasAddress {
  host: string
  port: string
  domainName: string
}

type Port = Pick<NasAddress, "host" | "port">

/** As it stands in web addresses, where an IPv6 address has brackets. */
export const hostAndPort = ({ host, port }: Port) => `${host.includes(":") ? `[${host}]` : host}:${port}`

export const nasBase = (address: Port) => `http://${hostAndPort(address)}/nas/v1`

/** A NAS behind a tunnel is at a port of the phone itself. */
export function tunnelEnd({ port }: { port: number }): NasAddress {
  return { host: "127.0.0.1", port: String(port), domainName: "" }
}
