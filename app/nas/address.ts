/** Where a NAS is. `domainName` is "" unless the user came by one. */
export interface NasAddress {
  host: string
  port: string
  domainName: string
}

export function nasBase({ host, port }: Pick<NasAddress, "host" | "port">) {
  return `http://${host.includes(":") ? `[${host}]` : host}:${port}/nas/v1`
}
