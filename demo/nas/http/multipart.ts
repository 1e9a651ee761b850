/*
 * Reads a form upload as a stream and hands over its file without holding the whole of it in
 * memory. Parts are found one after another: the head is read as text, then the body is either
 * passed over or returned as a lazy sequence that ends at the next boundary. All reading shares
 * the unread rest in the splitter, so one body must be used up before the next head can be read.
 */
import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"

const headEnd = Buffer.from("\r\n\r\n")
const mostHead = 16 * 1024
const incomplete = () => new Refusal(Code.badInput, "The upload is not complete.")

export interface FilePart {
  fileName: string
  /** Slices of what arrives, uncopied. It throws when the upload breaks off. */
  bytes: AsyncIterable<Buffer>
}

/** Finds the file of a form upload. Everything before it is passed over. */
export async function filePart(type = "", chunks: AsyncIterator<Buffer>, field: string): Promise<FilePart> {
  const [, quoted, plain] = /boundary=(?:"([^"]+)"|([^;\s]+))/i.exec(type) ?? []
  const boundary = quoted ?? plain
  if (!boundary) throw new Refusal(Code.badInput, "The upload is not a form.")

  const input = new Splitter(chunks)
  // The first boundary has no line break before it.
  await drain(input.until(Buffer.from(`--${boundary}`)))
  // The line break before a boundary belongs to the boundary; left out here, it would end up as
  // two extra bytes in the file.
  const delimiter = Buffer.from(`\r\n--${boundary}`)
  while (true) {
    const head = await input.short(headEnd, mostHead)
    if (head.startsWith("--")) throw new Refusal(Code.badInput, "The upload holds no file.")
    const fileName = /[;\s]filename="((?:\\"|[^"])*)"/i.exec(head)?.[1]
    // The character before name matters: without it, the pattern would also match the end of
    // filename="...".
    if (fileName !== undefined && /[;\s]name="([^"]*)"/i.exec(head)?.[1] === field)
      return { fileName: fileName.replace(/\\"|%22/g, '"'), bytes: input.until(delimiter) }
    await drain(input.until(delimiter))
  }
}

async function drain(bytes: AsyncIterable<Buffer>) {
  for await (const _ of bytes);
}

/** Cuts a stream at marks without copying what lies between them. */
class Splitter {
  private rest: Buffer = Buffer.alloc(0)

  constructor(private readonly source: AsyncIterator<Buffer>) {}

  async *until(mark: Buffer): AsyncGenerator<Buffer> {
    while (true) {
      const at = this.rest.indexOf(mark)
      if (at >= 0) {
        const last = this.rest.subarray(0, at)
        this.rest = this.rest.subarray(at + mark.length)
        if (last.length > 0) yield last
        return
      }
      // A mark may be split between two chunks. With the mark "\r\n--x" and a rest of "ab\r\n-",
      // three bytes are held back and just "ab" is passed on.
      const sure = this.rest.length - begunAtEnd(this.rest, mark)
      const safe = this.rest.subarray(0, sure)
      const held = this.rest.subarray(sure)
      if (safe.length > 0) yield safe
      const next = await this.next()
      this.rest = held.length > 0 ? Buffer.concat([held, next]) : next
    }
  }

  async short(mark: Buffer, most: number): Promise<string> {
    while (!this.rest.includes(mark)) {
      // The last boundary is followed by "--" and perhaps no blank line, so waiting for the mark
      // could run into the end of the stream.
      if (this.rest.subarray(0, 2).toString() === "--") return "--"
      if (this.rest.length > most) throw new Refusal(Code.badInput, "The upload's form is not readable.")
      this.rest = Buffer.concat([this.rest, await this.next()])
    }
    const at = this.rest.indexOf(mark)
    const text = this.rest.toString("utf8", 0, at)
    this.rest = this.rest.subarray(at + mark.length)
    return text
  }

  private async next(): Promise<Buffer> {
    const { value, done } = await this.source.next()
    if (done) throw incomplete()
    return value
  }
}

/** How many bytes at the end may be the beginning of the mark. */
function begunAtEnd(bytes: Buffer, mark: Buffer): number {
  const first = mark[0]!
  // The whole mark was not found, so at most its length less one can have begun; earlier positions
  // need no look.
  let at = bytes.indexOf(first, Math.max(0, bytes.length - mark.length + 1))
  while (at >= 0) {
    if (bytes.subarray(at).equals(mark.subarray(0, bytes.length - at))) return bytes.length - at
    at = bytes.indexOf(first, at + 1)
  }
  return 0
}
