/*
 * Draws scenes by name in the browser and encodes them as pictures, films or GIFs, with songs
 * alongside. Each exported function ends in packed, so the caller gets a base64 string. An unknown
 * scene name is not caught here and throws at the call.
 */
import { canvasScenes } from "./canvas-scenes.ts"
import { GIFEncoder, applyPalette, quantize } from "gifenc"
import type { Size } from "./kit.ts"
import { landscapes } from "./landscapes.ts"
import { film, type Film, song } from "./media.ts"
import { stillLifes } from "./still-lifes.ts"

/**
 * All scenes share one set of names; if two groups used the same name, the later group here would
 * win.
 */
const scenes = { ...landscapes, ...stillLifes, ...canvasScenes }

/** The studio hands its works to Node as base64. */
function packed(data: Blob) {
  return new Promise<string>((done) => {
    const reader = new FileReader()
    // The reader gives "data:image/jpeg;base64,..." and only the part after the comma is the data.
    // Base64 itself contains no comma, so the split is exact.
    reader.addEventListener("load", () => done(String(reader.result).split(",")[1]!))
    reader.readAsDataURL(data)
  })
}

/** Drawn twice as large and scaled down, for smooth edges. */
export async function picture(name: string, [width, height]: Size, type: string, quality: number, seconds = 0) {
  // A picture of 1080 by 720 is drawn at 2160 by 1440, so four drawn pixels go into each final
  // one.
  const large = new OffscreenCanvas(width * 2, height * 2)
  scenes[name]!(large, seconds)
  const canvas = new OffscreenCanvas(width, height)
  const paper = canvas.getContext("2d")!
  paper.imageSmoothingQuality = "high"
  paper.drawImage(large, 0, 0, width, height)
  return packed(await canvas.convertToBlob({ type, quality }))
}

export const video = async (name: string, container: "mp4" | "webm", options: Film) =>
  packed(await film(scenes[name]!, container, options))

export const music = async (...song_: Parameters<typeof song>) => packed(await song(...song_))

/** A GIF that repeats for ever; `pause` in milliseconds. */
export function moving(name: string, [width, height]: Size, frames: number, pause: number) {
  const canvas = new OffscreenCanvas(width, height)
  const gif = GIFEncoder()
  for (let frame = 0; frame < frames; frame++) {
    scenes[name]!(canvas, (frame * pause) / 1000)
    const { data } = canvas.getContext("2d")!.getImageData(0, 0, width, height)
    // Each frame gets a palette of up to 96 colours of its own. The indexes mean nothing without
    // the palette they were made from, so both are written together.
    const palette = quantize(data, 96)
    gif.writeFrame(applyPalette(data, palette), width, height, { palette, delay: pause })
  }
  // Writes the end mark of the GIF, so it must come before the bytes are taken.
  gif.finish()
  return packed(new Blob([gif.bytes()]))
}
