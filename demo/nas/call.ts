import type { AppName } from "./accounts/accounts.ts"
import type { Session } from "./accounts/sessions.ts"
import { Code } from "./codes.ts"
import type { Nas } from "./nas.ts"

/** One request of a signed-in user, as its handler sees it. */
export interface Call {
  nas: Nas
  session: Session
  /** The user bound to the session key, whatever the request says. */
  user: string
  isAdmin: boolean
  query: Record<string, string>
  /** The JSON body, {} without one. It comes from outside: `members.ts` reads members with care. */
  body: Record<string, unknown>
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

export const noRight = () => new Refusal(Code.noRight, "未授权")

export function needAdmin(call: Call) {
  if (!call.isAdmin) throw noRight()
}

export function needApp(call: Call, app: AppName) {
  if (!call.nas.accounts.mayUse(call.user, app)) throw noRight()
}

/** Where a request names a user who can only be the caller. */
export function needSelf(call: Call, named: unknown) {
  if (named !== undefined && named !== call.user) throw noRight()
}

const systemErrors: Record<string, [code: number, text: string]> = {
  ENOENT: [Code.failed, "The file or folder does not exist."],
  ENOTDIR: [Code.failed, "This is not a folder."],
  ENAMETOOLONG: [Code.badInput, "This name is too long."],
  EEXIST: [Code.exists, "This name is taken."],
  ENOTEMPTY: [Code.exists, "This name is taken."],
  ENOSPC: [Code.noSpace, "There is not enough space."],
}

/** What the caller hears of any error. What nobody foresaw goes to the log. */
export function refusalOf(error: unknown): Refusal {
  if (error instanceof Refusal) return error
  const known = systemErrors[(error as NodeJS.ErrnoException | undefined)?.code ?? ""]
  if (known) return new Refusal(...known)
  if ((error as Error | undefined)?.name !== "AbortError") console.error(error)
  return new Refusal(Code.failed)
}
