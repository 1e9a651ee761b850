import type { PhoneFile, Scanner } from "../contract.ts"
import { pick, pickedFile } from "./pickers.ts"

/** Larger pictures are read smaller: a code needs few pixels, and the search time grows with them. */
const longestSide = 1600

/** A desktop has no camera to hold over a code, so the "camera" asks for a picture of it. */
export function createScanner(): Scanner {
  return {
    async scanCode() {
      const [picture] = await pick({ type: "image", most: 1 })
      return picture ? readCode(picture) : null
    },
    readCode,
  }
}

async function readCode(picture: PhoneFile): Promise<string | null> {
  const { default: jsQR } = await import("jsqr")
  const bitmap = await createImageBitmap(pickedFile(picture)).catch(() => null)
  if (!bitmap) return null
  const scale = Math.min(1, longestSide / Math.max(bitmap.width, bitmap.height))
  const [width, height] = [Math.round(bitmap.width * scale), Math.round(bitmap.height * scale)]
  const context = new OffscreenCanvas(width, height).getContext("2d")!
  context.drawImage(bitmap, 0, 0, width, height)
  return jsQR(context.getImageData(0, 0, width, height).data, width, height)?.data ?? null
}
