import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"

/** Room for a job on every entry of the largest folder. */
const most = 64 * 1024 * 1024

/** The JSON object of a request, {} when nothing was sent. */
export async function readBody(chunks: AsyncIterable<Buffer>): Promise<Record<string, unknown>> {
  const read: Buffer[] = []
  let size = 0
  for await (const chunk of chunks) {
    size += chunk.length
    if (size > most) throw new Refusal(Code.badInput, "The request is too large.")
    read.push(chunk)
  }
  if (size === 0) return {}
  try {
    const body: unknown = JSON.parse(Buffer.concat(read).toString("utf8"))
    if (typeof body === "object" && body !== null && !Array.isArray(body)) return body as Record<string, unknown>
  } catch {
    // Refused below, like any other text that is no object.
  }
  throw new Refusal(Code.badInput, "The request holds no JSON object.")
}
