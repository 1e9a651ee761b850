import type { NetworkMap } from "../../demo/contract.ts"

/** The browser does not know the demo's hosts: their pages open at the ports that play them. */
export async function openBrowser(address: string, hosts: NetworkMap["hosts"]): Promise<boolean> {
  const url = URL.parse(address)
  if (!url || !/^https?:$/.test(url.protocol)) return false
  const ports = hosts[url.hostname]
  const place = ports?.[Number(url.port) || (url.protocol === "https:" ? 443 : 80)]
  if (ports && !place) return false
  if (place) Object.assign(url, { protocol: "http:", host: `${place.host}:${place.port}` })
  return openTab(url.href)
}

/** What is copied on the phone gets pasted into this browser: its links lead to the same ports. */
export function copied(text: string, hosts: NetworkMap["hosts"]) {
  return text.replaceAll(/([\w.-]+):(\d+)/g, (address, host: string, port: string) => {
    const place = hosts[host]?.[Number(port)]
    return place ? `${place.host}:${place.port}` : address
  })
}

export function openTab(address: string) {
  const tab = window.open(address, "_blank")
  if (tab) tab.opener = null
  return tab !== null
}
