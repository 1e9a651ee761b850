import { extname } from "node:path"

export type Kind = "picture" | "video" | "audio" | "text" | "pdf"

/** What a browser can show by itself. Nothing here can bring a page to life in the app's place. */
const kinds: Record<Kind, Record<string, string>> = {
  picture: {
    jpg: "image/jpeg",
    jpeg: "image/jpeg",
    png: "image/png",
    gif: "image/gif",
    webp: "image/webp",
    avif: "image/avif",
    bmp: "image/bmp",
    ico: "image/x-icon",
    svg: "image/svg+xml",
  },
  video: {
    mp4: "video/mp4",
    m4v: "video/mp4",
    mov: "video/mp4",
    webm: "video/webm",
    ogv: "video/ogg",
    mkv: "video/webm",
  },
  audio: {
    mp3: "audio/mpeg",
    m4a: "audio/mp4",
    aac: "audio/aac",
    wav: "audio/wav",
    flac: "audio/flac",
    ogg: "audio/ogg",
    opus: "audio/ogg",
  },
  text: Object.fromEntries(
    ["txt", "md", "log", "csv", "json", "xml", "ini", "yml", "yaml"].map((ending) => [
      ending,
      "text/plain; charset=utf-8",
    ]),
  ),
  pdf: { pdf: "application/pdf" },
}

export function kindOf(name: string): { kind: Kind; type: string } | null {
  const ending = extname(name).slice(1).toLowerCase()
  for (const [kind, types] of Object.entries(kinds)) {
    if (Object.hasOwn(types, ending)) return { kind: kind as Kind, type: types[ending]! }
  }
  return null
}

/** For bytes that come from outside: shown as what they are, never run as a page. */
export const inertHeaders = { "Content-Security-Policy": "sandbox; default-src 'none'; style-src 'unsafe-inline'" }
