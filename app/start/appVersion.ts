import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { isNewerVersion } from "../ui/inputRules.ts"
import { confirm } from "../ui/overlays.tsx"

const manifestPath = "/doc/app/KVTNasApp/v1.0/cn/update/Haldor_A.json"

/** Offers the newer version of the app, when there is one. A manifest that can't be had is no news. */
export async function offerNewVersion(signal: AbortSignal) {
  const newest = await readManifest(signal).catch(() => undefined)
  if (typeof newest !== "string" || !isNewerVersion(newest, phone.app.version)) return
  if (await confirm({ title: S.AppVersionUpdata, text: "有新版APP" }))
    await phone.browser.open(phone.app.configuration.storePage)
}

async function readManifest(signal: AbortSignal): Promise<unknown> {
  const { cloudHost } = phone.app.configuration
  const reply = await phone.http.send({
    method: "GET",
    url: `https://${cloudHost}${manifestPath}`,
    connectTimeout: 5,
    receiveTimeout: 10,
    signal,
  })
  return (JSON.parse(reply.body) as { data: { versionName: unknown } }).data.versionName
}
