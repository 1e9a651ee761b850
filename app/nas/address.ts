/** Where a NAS is. `domainName` is "" unless the user came by one. */
export interface NasAddress {
  host: string
  port: string
  domainName: string
}

export function nasBase({ host, port }: Pick<NasAddress, "host" | "port">) {
  return `http://${host.includes(":") ? `[${host}]` : host}:${port}/nas/v1`
}

/** A NAS behind a tunnel is at a port of the phone itself. */
export function tunnelEnd({ port }: { port: number }): NasAddress {
  return { host: "127.0.0.1", port: String(port), domainName: "" }
}
