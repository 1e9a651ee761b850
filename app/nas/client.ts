import { computed, makeObservable, observable, runInAction } from "mobx"
import { HttpFailure, type HttpReply } from "../../phone/contract.ts"
import { Cancelled, Refused, TimedOut, Unreachable } from "../failures.ts"
import { phone } from "../phone.ts"
import type { DataOf, Method, PathOf } from "./endpoints.ts"
import type { Envelope } from "./records.ts"

export interface CallOptions {
  query?: Record<string, string | number | undefined>
  body?: object
  /** Seconds to connect and to wait for the reply. */
  timeout?: readonly [connect: number, receive?: number]
  signal?: AbortSignal
}

const usualTimeout = [5, 10] as const

/** Speaks to one NAS as one user. */
export class NasClient {
  /** The session key. A new sign-in renews it. */
  key = ""
  user = ""
  /** While the key is on its way, requests wait for it. */
  opening?: Promise<void>

  constructor(
    /** The NAS's address up to and with "/nas/v1". It moves when a domain name leads elsewhere. */
    public base: string,
  ) {
    makeObservable(this, { base: observable, key: observable, user: observable, cookie: computed })
  }

  /** Takes the session that `POST /login` opened. */
  setCookie(key: string, user: string) {
    runInAction(() => Object.assign(this, { key, user }))
  }

  moveTo(base: string) {
    runInAction(() => (this.base = base))
  }

  /** The `Cookie` header of every request of a session. */
  get cookie() {
    return `nasPassKey=${this.key};nasUser=${encodeURIComponent(this.user)};`
  }

  /** Gives the reply's `Data`; throws a `Failure`. */
  async call<M extends Method, P extends PathOf<M>>(method: M, path: P, options: CallOptions = {}) {
    const response = open<DataOf<M, P>>(await this.send(method, path, options))
    return response.Data ?? ({} as DataOf<M, P>)
  }

  /** Whether the NAS still accepts the session. Only here the reply's word counts, not its code. */
  async isAlive(timeout: CallOptions["timeout"]) {
    const reply = await this.send("GET", "/keepalive", { timeout })
    return parse(reply).ResponseString === "成功"
  }

  private async send(method: Method, path: string, options: CallOptions) {
    await this.opening
    const [connectTimeout, receiveTimeout] = options.timeout ?? usualTimeout
    return answered(
      phone.http.send({
        method,
        url: this.base + path + queryText(options.query),
        headers: {
          ...(this.key && { Cookie: this.cookie }),
          ...(options.body && { "Content-Type": "application/json" }),
        },
        body: options.body && JSON.stringify(options.body),
        connectTimeout,
        receiveTimeout,
        signal: options.signal,
      }),
    )
  }
}

export function queryText(query: CallOptions["query"] = {}) {
  const pairs = Object.entries(query).filter(([, value]) => value !== undefined)
  return pairs.length ? "?" + pairs.map(([name, value]) => `${name}=${encodeURIComponent(value!)}`).join("&") : ""
}

/** Waits for a reply with a good status and turns everything else into a `Failure`. */
export async function answered(sending: Promise<HttpReply>): Promise<HttpReply> {
  const reply = await sending.catch((error: unknown) => {
    throw asFailure(error)
  })
  if (reply.status < 200 || reply.status > 299) throw new Unreachable(`status ${reply.status}`)
  return reply
}

/** What the phone says of a request that came to nothing, as a `Failure`; a mistake in the app stays one. */
export function asFailure(error: unknown) {
  if (!(error instanceof HttpFailure)) return error
  if (error.kind === "cancelled") return new Cancelled(error.message)
  return error.kind.endsWith("timeout") ? new TimedOut(error.message) : new Unreachable(error.message)
}

function parse<Data>(reply: HttpReply): Envelope<Data>["Response"] {
  let response: Envelope<Data>["Response"] | undefined
  try {
    response = (JSON.parse(reply.body) as Envelope<Data>).Response
  } catch {
    // Not a reply of a NAS: told below.
  }
  if (typeof response?.ResponseCode !== "number") throw new Unreachable("not a reply of a NAS")
  return response
}

/** Reads a NAS's reply; one with a code other than 0 is thrown as `Refused`. */
export function open<Data>(reply: HttpReply) {
  const response = parse<Data>(reply)
  if (response.ResponseCode !== 0) throw new Refused(response.ResponseCode, response.ResponseString, response.Data)
  return response
}
