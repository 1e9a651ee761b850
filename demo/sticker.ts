import { join } from "node:path"
import { toFile, toString } from "qrcode"
import { machines } from "./machines.ts"

/** The sticker of the NAS that belongs to nobody yet. The app wants what follows the "?". */
const { name, registerCode } = machines.nas2
const text = `https://www.cirrex.example/device?${registerCode}`

export const stickerFile = (folder: string) => join(folder, `${name} register code.png`)

/** As a picture, for the app's scanner. */
export async function drawSticker(folder: string) {
  await toFile(stickerFile(folder), text, { width: 480 })
}

export async function printSticker(folder: string): Promise<string> {
  const code = await toString(text, { type: "terminal", small: true })
  return `Register code of ${name}, which belongs to nobody yet: ${registerCode}\n${code}Also in ${stickerFile(folder)}`
}
