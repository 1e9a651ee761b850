import { HttpFailure, type HttpFailureKind, type HttpReply } from "../contract.ts"
import type { Calls } from "../host/calls.ts"
import type { PhoneEvent } from "../host/events.ts"

type EventOf<Type extends PhoneEvent["type"]> = Extract<PhoneEvent, { type: Type }>

const [callKey = "", fileKey = ""] =
  document.querySelector<HTMLMetaElement>("meta[name=phone-keys]")?.content.split(" ") ?? []

/** This page, as the host tells it from others. */
export const pageId = crypto.randomUUID()
/** Stands in the addresses of pictures and opened files. */
export { fileKey }

export const json = { "Content-Type": "application/json" }

/** One question to the host. */
export async function call<Name extends keyof Calls>(
  name: Name,
  ...values: Parameters<Calls[Name]>
): Promise<Awaited<ReturnType<Calls[Name]>>> {
  return (await post(`/phone/call/${name}`, json, JSON.stringify(values))).json()
}

/** A last word that arrives although the page closes. */
export function callAtEnd<Name extends keyof Calls>(name: Name, ...values: Parameters<Calls[Name]>) {
  void post(`/phone/call/${name}`, json, JSON.stringify(values), { keepalive: true }).catch(() => {})
}

/** For requests whose answer is another server's: its body comes untouched. */
export async function relayed(
  path: string,
  headers: Record<string, string>,
  body: BodyInit,
  signal?: AbortSignal,
): Promise<HttpReply> {
  const reply = await post(path, headers, body, { signal })
  const { status, headers: answered } = JSON.parse(decodeURIComponent(reply.headers.get("x-phone-reply")!))
  const text = await reply.text().catch((error) => {
    throw broken(error, signal)
  })
  return { status, headers: answered, body: text }
}

const broken = (error: unknown, signal?: AbortSignal | null) =>
  new HttpFailure(signal?.aborted ? "cancelled" : "unreachable", String(error))

async function post(path: string, headers: Record<string, string>, body: BodyInit, options: RequestInit = {}) {
  let reply: Response
  try {
    reply = await fetch(path, { method: "POST", headers: { ...headers, "x-phone-key": callKey }, body, ...options })
  } catch (error) {
    throw broken(error, options.signal)
  }
  if (reply.status === 403) location.reload()
  const failure = reply.headers.get("x-phone-failure")
  if (failure) {
    const { message } = await reply.json().catch((error) => {
      throw broken(error, options.signal)
    })
    throw new HttpFailure(failure as HttpFailureKind, message)
  }
  if (!reply.ok) throw new HttpFailure("unreachable", `The phone answered with status ${reply.status}.`)
  return reply
}

const listeners = new Set<(event: PhoneEvent) => void>()

export function on<Type extends PhoneEvent["type"]>(type: Type, listener: (event: EventOf<Type>) => void) {
  const each = (event: PhoneEvent) => event.type === type && listener(event as EventOf<Type>)
  listeners.add(each)
  return () => void listeners.delete(each)
}

/** The one connection for everything the host tells unasked. */
export function listen() {
  const socket = new WebSocket(`ws://${location.host}/events/${callKey}/${pageId}`)
  socket.addEventListener("message", ({ data }) => {
    const event = JSON.parse(data) as PhoneEvent
    for (const listener of listeners) listener(event)
  })
  socket.addEventListener("close", () => setTimeout(reconnect, 1000))
}

/** A host that was started anew refuses the old key; then the page starts anew too. */
async function reconnect() {
  await call("sizes").catch(() => {})
  listen()
}
