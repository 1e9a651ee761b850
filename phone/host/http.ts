import type { FastifyInstance } from "fastify"
import type { HttpRequest } from "../contract.ts"
import { asFailure, type Network } from "./network.ts"

/** Status and headers of the answer travel in this header; the body goes through untouched. */
export const replyHeader = "x-phone-reply"

/** Marks an answer that tells of a failure, with its kind. */
export const failureHeader = "x-phone-failure"

export function packReply(status: number, headers: Record<string, string | string[] | undefined>) {
  const flat = Object.entries(headers).map(([name, value]) => [name, String(value)])
  return encodeURIComponent(JSON.stringify({ status, headers: Object.fromEntries(flat) }))
}

export function serveHttp(app: FastifyInstance, network: Network) {
  app.post<{ Body: HttpRequest }>("/phone/http", async (request, reply) => {
    const stop = new AbortController()
    reply.raw.once("close", () => stop.abort())
    const answer = await network.request({ ...request.body, signal: stop.signal })
    const body = await answer.body.arrayBuffer().catch((error) => Promise.reject(asFailure(error)))
    reply.header(replyHeader, packReply(answer.statusCode, answer.headers)).type("text/plain; charset=utf-8")
    return Buffer.from(body)
  })
}
