import { ResultCode } from "../../app/nas/records.ts"
import type { Nas } from "./nas.ts"

/** One request of a signed-in user, as its handler sees it. */
export interface Call {
  nas: Nas
  session: Session
  /** The user bound to the session key, whatever the request says. */
  user: string
  isAdmin: boolean
  query: Record<string, string>
  /** The JSON body, {} without one. It comes from outside: read members with care. */
  body: Record<string, unknown>
}

export interface Session {
  key: string
  user: string
  /** Whether the user's private folder is unlocked in this session, and when it was last used (ms). */
  privateOpen: boolean
  privateUsed: number
}

/** Gives the reply's `Data`, nothing meaning {}; refuses by throwing a `Refusal`. */
export type Handler = (call: Call) => Promise<object | void> | object | void

/** Keys are "GET /filestation/file/list". */
export type Routes = Record<`${"GET" | "POST" | "PUT" | "DELETE"} /${string}`, Handler>

export class Refusal extends Error {
  constructor(
    readonly code: number,
    text = "The request could not be carried out.",
    readonly data: object = {},
  ) {
    super(text)
  }
}

export function needAdmin(call: Call) {
  if (!call.isAdmin) throw new Refusal(ResultCode.noRight, "未授权")
}
