/**
 * Tells TypeScript that an imported shader file is a string of source text, and describes the few
 * functions of gifenc that the GIF maker calls.
 */
declare module "*.glsl" {
  const source: string
  export default source
}

declare module "gifenc" {
  export type Palette = [red: number, green: number, blue: number][]
  export function quantize(pixels: Uint8ClampedArray, colours: number): Palette
  export function applyPalette(pixels: Uint8ClampedArray, palette: Palette): Uint8Array
  export function GIFEncoder(): {
    writeFrame(indexes: Uint8Array, width: number, height: number, options: { palette: Palette; delay: number }): void
    finish(): void
    bytes(): Uint8Array<ArrayBuffer>
  }
}
