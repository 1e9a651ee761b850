import { APIManger } from "./APIManger.ts"

/** Where the phone fetches a file of the NAS, which is named by its plain path: "/share/lena/a #1.txt". */
export function nasFile(path: string) {
  const { client } = APIManger.current
  return {
    url: `${client.base}/filestation/download${path.split("/").map(encodeURIComponent).join("/")}`,
    headers: { Cookie: client.cookie },
  }
}
