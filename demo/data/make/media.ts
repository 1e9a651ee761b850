/*
 * Encodes films and songs in the browser and returns each as a Blob. Both follow the order the
 * library needs: create the output, add the tracks, start, feed the sources, finalize. The sound
 * of either comes from melody.
 */
import { registerFlacEncoder } from "@mediabunny/flac-encoder"
import { registerMp3Encoder } from "@mediabunny/mp3-encoder"
import {
  AudioBufferSource,
  BufferTarget,
  CanvasSource,
  FlacOutputFormat,
  Mp3OutputFormat,
  Mp4OutputFormat,
  Output,
  WavOutputFormat,
  WebMOutputFormat,
} from "mediabunny"
import type { Scene, Size } from "./kit.ts"
import { melody } from "./melody.ts"

// Browsers bring no MP3 or FLAC encoder of their own, so these must be registered before a song in
// either format is encoded.
registerMp3Encoder()
registerFlacEncoder()

const FRAMES = 20

export interface Film {
  size: Size
  seconds: number
  bitrate: number
  /** The scene's time at the first frame. */
  from?: number
  music?: boolean
}

/** Videos use VP9, which every Chromium plays, in either container. */
export async function film(scene: Scene, container: "mp4" | "webm", { size, seconds, bitrate, from = 0, music }: Film) {
  const canvas = new OffscreenCanvas(...size)
  // Fast start puts the index at the front of the MP4, so that it can begin to play before all of
  // it has loaded.
  const format = container === "mp4" ? new Mp4OutputFormat({ fastStart: "in-memory" }) : new WebMOutputFormat()
  const output = new Output({ format, target: new BufferTarget() })
  const pictures = new CanvasSource(canvas, { codec: "vp9", bitrate, keyFrameInterval: 3 })
  const sound = new AudioBufferSource({ codec: "opus", bitrate: 40_000 })
  output.addVideoTrack(pictures, { frameRate: FRAMES })
  // A track can be added only before the output starts. Without music the sound source is never
  // attached and the film is silent.
  if (music) output.addAudioTrack(sound)
  await output.start()
  if (music) await sound.add(await melody(seconds, 48_000))
  for (let frame = 0; frame < seconds * FRAMES; frame++) {
    // The scene's clock may begin at a later moment, but the timestamps in the film begin at 0
    // regardless.
    scene(canvas, from + frame / FRAMES)
    // Takes the canvas as it is now, so the scene must be drawn first. Waiting keeps frames from
    // piling up ahead of the encoder.
    await pictures.add(frame / FRAMES, 1 / FRAMES)
  }
  await output.finalize()
  // The buffer is filled by finalize and is null before it.
  return new Blob([output.target.buffer!])
}

const sounds = {
  mp3: { format: () => new Mp3OutputFormat(), codec: "mp3", rate: 44_100 },
  flac: { format: () => new FlacOutputFormat(), codec: "flac", rate: 16_000 },
  wav: { format: () => new WavOutputFormat(), codec: "pcm-s16", rate: 16_000 },
} as const

export async function song(kind: keyof typeof sounds, seconds: number, beat: number, up: number) {
  const { format, codec, rate } = sounds[kind]
  const output = new Output({ format: format(), target: new BufferTarget() })
  const sound = new AudioBufferSource({ codec, bitrate: 64_000 })
  output.addAudioTrack(sound)
  await output.start()
  await sound.add(await melody(seconds, rate, beat, up))
  await output.finalize()
  return new Blob([output.target.buffer!])
}
