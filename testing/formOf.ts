import type { Form } from "../phone/host/streaming.ts"

const emptyPiece = Buffer.alloc(1 << 16)

/** The upload form of a file, made while it is sent. A number stands for so many bytes that nobody keeps. */
export function formOf(name: string, content: string | number): Form & { fileSize: number } {
  const quoted = `"${name.replaceAll('"', "%22")}"`
  const start = Buffer.from(`--end\r\nContent-Disposition: form-data; name="files"; filename=${quoted}\r\n\r\n`)
  const end = Buffer.from("\r\n--end--\r\n")
  const fileSize = typeof content === "number" ? content : Buffer.byteLength(content)
  async function* bytes() {
    yield start
    if (typeof content === "string") yield Buffer.from(content)
    else for (let left = content; left > 0; left -= emptyPiece.length) yield emptyPiece.subarray(0, left)
    yield end
  }
  return {
    type: "multipart/form-data; boundary=end",
    size: start.length + fileSize + end.length,
    fileSize,
    // A file can be sent again.
    get bytes() {
      return bytes()
    },
  }
}
