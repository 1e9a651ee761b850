import { phone } from "../phone.ts"
import { nasBase, type NasAddress } from "./address.ts"
import { NasClient } from "./client.ts"

/** Asks the NAS at an address for its name, without a session. Throws when none answers. */
export async function probe(address: Pick<NasAddress, "host" | "port">) {
  const client = new NasClient(nasBase(address))
  return client.call("GET", "/maintain/sysupdate/dev/info/nologin", { timeout: [3, 3] })
}

/** Where a domain name leads just now: the cloud answers with a redirect. Null when it knows no address for it. */
export async function resolveDomain(domainName: string): Promise<NasAddress | null> {
  const reply = await phone.http
    .send({
      method: "GET",
      url: `https://${phone.app.configuration.webHost}/${encodeURIComponent(domainName)}`,
      connectTimeout: 5,
      receiveTimeout: 10,
    })
    .catch(() => null)
  const location = reply?.headers.location
  if (!location || !URL.canParse(location)) return null
  const { protocol, hostname, port } = new URL(location)
  const host = hostname.replace(/^\[|\]$/g, "")
  return host ? { host, port: port || (protocol === "https:" ? "443" : "80"), domainName } : null
}
