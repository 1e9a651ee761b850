/** Repeatable random numbers from 0 to 1: the same seed draws the same picture. */
export function randomFrom(seed: number) {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), 1 | state)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
}

export type Size = [width: number, height: number]

/** Paints one moment of a scene, in seconds from its start. */
export type Scene = (canvas: OffscreenCanvas, seconds: number) => void
