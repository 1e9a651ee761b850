import type { FastifyInstance } from "fastify"
import type { HttpReply, HttpRequest } from "../contract.ts"
import { asFailure, headersOf, type Network } from "./network.ts"

/** Status and headers of the answer travel in this header; the body goes through untouched. */
export const replyHeader = "x-phone-reply"

/** Marks an answer that tells of a failure, with its kind. */
export const failureHeader = "x-phone-failure"

export const packReply = ({ status, headers }: Omit<HttpReply, "body">) =>
  encodeURIComponent(JSON.stringify({ status, headers }))

export function serveHttp(app: FastifyInstance, network: Network) {
  app.post<{ Body: HttpRequest }>("/phone/http", async (request, reply) => {
    const stop = new AbortController()
    reply.raw.once("close", () => stop.abort())
    const answer = await network.request({ ...request.body, signal: stop.signal })
    const body = await answer.body.arrayBuffer().catch((error) => Promise.reject(asFailure(error)))
    const packed = packReply({ status: answer.statusCode, headers: headersOf(answer) })
    reply.header(replyHeader, packed).type("text/plain; charset=utf-8")
    return Buffer.from(body)
  })
}
