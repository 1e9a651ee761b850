/*
 * Sends each reply as the same JSON envelope of code, text and data, with code 0 for success.
 */
import type { Refusal } from "../call.ts"
import type { ServerResponse } from "node:http"

export function succeed(response: ServerResponse, data: object = {}) {
  send(response, 0, "成功", data)
}

/** A refusal is a reply like any other: HTTP 200 with a code. */
export function refuse(response: ServerResponse, refusal: Refusal) {
  send(response, refusal.code, refusal.message, refusal.data)
}

function send(response: ServerResponse, code: number, text: string, data: object) {
  // Made into bytes first because Content-Length counts bytes: 成功 is two characters but six bytes
  // in UTF-8.
  const body = Buffer.from(JSON.stringify({ Response: { ResponseCode: code, ResponseString: text, Data: data } }))
  response.writeHead(200, {
    "Content-Type": "application/json; charset=utf-8",
    "Content-Length": body.length,
    "Cache-Control": "no-store",
  })
  response.end(body)
}
