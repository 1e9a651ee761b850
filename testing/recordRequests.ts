import { subscribe, unsubscribe } from "node:diagnostics_channel"
import type { IncomingMessage } from "node:http"

interface RecordedRequest {
  /** Of the server that was asked. */
  port: number
  path: string
  cookie: string
  body: string
}

/** Everything that the HTTP servers of this process are asked from now on. */
export function recordRequests() {
  const requests: RecordedRequest[] = []
  const record = (message: unknown) => {
    const { request } = message as { request: IncomingMessage }
    const { url = "", headers, socket } = request
    const recorded = { port: socket.localPort!, path: url, cookie: headers.cookie ?? "", body: "" }
    requests.push(recorded)
    const push = request.push.bind(request)
    request.push = (chunk, encoding) => {
      if (chunk) recorded.body += String(chunk)
      return push(chunk, encoding)
    }
  }
  subscribe("http.server.request.start", record)
  return { requests, stop: () => unsubscribe("http.server.request.start", record) }
}
