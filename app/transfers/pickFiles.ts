import type { PermissionName, PhoneFile, PickKind } from "../../phone/contract.ts"
import { phone } from "../phone.ts"
import { S } from "../texts/S.ts"
import { confirm } from "../ui/overlays.tsx"
import { toast } from "../ui/toasts.ts"

const kinds = {
  image: { type: "image", most: 9 },
  video: { type: "video", most: 9 },
  document: { type: "document", most: Infinity, accept: ["txt", "text", "pdf", "docx", "xlsx", "xls"] },
  audio: { type: "audio", most: 1 },
} satisfies Record<string, PickKind>

export type Pickable = keyof typeof kinds

/** Files of one kind that the user picks on the phone; none when they change their mind. */
export async function pickFiles(kind: Pickable): Promise<PhoneFile[]> {
  if (!(await mayPick())) return []
  const files = await phone.pickers.pick(kinds[kind])
  if (kind !== "audio" || files.every(({ name }) => /(mp3|flac|aac|m4a)$/.test(name))) return files
  toast("请选择正确的文件")
  return []
}

/** Whether the app may see the phone's files. If not, the user is shown the way to allow it. */
async function mayPick() {
  const { permissions } = phone
  const isOneForAll = permissions.systemRelease < 13
  const needed: PermissionName[] = isOneForAll ? ["storage"] : ["photos", "videos"]
  const areGranted = async () => {
    const states = await Promise.all(needed.map((name) => permissions.state(name)))
    return states.every((state) => state === "granted")
  }
  if (await areGranted()) return true
  if (await confirm({ text: S.setStoragePer, ok: S.goOpen, cancel: S.hasKnown }))
    await (isOneForAll ? permissions.request("storage") : permissions.openSettings())
  if (await areGranted()) return true
  toast(S.setPermissionfirst)
  return false
}
