import { Agent, type Dispatcher } from "undici"
import type { NetworkMap } from "../../demo/contract.ts"
import { HttpFailure, type HttpRequest } from "../contract.ts"
import type { StateHolder } from "./state.ts"

type Wish = Omit<HttpRequest, "body"> & { body?: Dispatcher.DispatchOptions["body"] }
export type Place = { host: string; port: number }

/**
 * The phone's way to the outside. Hosts that the demo plays are led to its ports on this machine;
 * everything else goes where it says.
 */
export class Network {
  /** By connect time-out in milliseconds, which undici knows for a whole agent only. */
  private readonly agents = new Map<number, Agent>()

  constructor(
    readonly demo: NetworkMap | null,
    private readonly phone: StateHolder,
  ) {
    phone.onChange((state) => state.connection === "none" && this.breakAll())
  }

  get isOnline() {
    return this.phone.value.connection !== "none"
  }

  /** Throws a `HttpFailure`, also for a time-out before the reply's headers. */
  async request(wish: Wish): Promise<Dispatcher.ResponseData> {
    const url = new URL(wish.url)
    if (!this.isOnline) throw new HttpFailure("unreachable", "The phone has no connection.")
    const place = this.placeOf(bare(url.hostname), Number(url.port) || (url.protocol === "https:" ? 443 : 80))
    const receiveTimeout = (wish.receiveTimeout ?? 0) * 1000
    try {
      return await this.agentFor((wish.connectTimeout ?? 0) * 1000).request({
        origin: place ? `http://${place.host}:${place.port}` : url.origin,
        path: url.pathname + url.search,
        method: wish.method,
        headers: place ? { ...wish.headers, host: url.host } : wish.headers,
        body: wish.body,
        signal: wish.signal,
        headersTimeout: receiveTimeout,
        bodyTimeout: receiveTimeout,
      })
    } catch (error) {
      throw asFailure(error)
    }
  }

  /** Null: the host is none of the demo's. A port the demo does not offer refuses, as it would on a real device. */
  placeOf(host: string, port: number): Place | null {
    const ports = this.demo?.hosts[host]
    if (!ports) return null
    const place = ports[port]
    if (!place) throw new HttpFailure("unreachable", `${host} refuses connections on port ${port}.`)
    return place
  }

  close() {
    this.breakAll()
  }

  private agentFor(connectTimeout: number) {
    let agent = this.agents.get(connectTimeout)
    if (!agent) {
      agent = new Agent({ connect: { timeout: connectTimeout } })
      this.agents.set(connectTimeout, agent)
    }
    return agent
  }

  /** Ends what is under way, as a lost connection does. */
  private breakAll() {
    for (const agent of this.agents.values()) void agent.destroy()
    this.agents.clear()
  }
}

/** The headers of an answer as the app knows them. */
export const headersOf = (answer: Dispatcher.ResponseData): Record<string, string> =>
  Object.fromEntries(Object.entries(answer.headers).map(([name, value]) => [name, String(value)]))

/** An IPv6 address stands in brackets in a URL only. */
const bare = (hostname: string) => hostname.replace(/^\[|\]$/g, "")

export function asFailure(error: unknown): HttpFailure {
  if (error instanceof HttpFailure) return error
  const { name, code, message } = error as NodeJS.ErrnoException
  if (name === "AbortError") return new HttpFailure("cancelled", "The request was cancelled.")
  if (code === "UND_ERR_CONNECT_TIMEOUT") return new HttpFailure("connect-timeout", message)
  if (code === "UND_ERR_HEADERS_TIMEOUT" || code === "UND_ERR_BODY_TIMEOUT")
    return new HttpFailure("receive-timeout", message)
  if (code === "ENOSPC" || code === "EDQUOT") return new HttpFailure("no-space", message)
  return new HttpFailure("unreachable", message || String(code))
}
