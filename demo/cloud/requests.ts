import type { Body } from "./body.ts"
import type { Cloud } from "./cloud.ts"
import type { Account } from "./state.ts"

/** One request of a signed-in account. */
export interface CloudCall {
  cloud: Cloud
  account: Account
  body: Body
}

/** Before any sign-in; `region` is where the request arrived, nothing when it came by path alone. */
export type OpenCall = Omit<CloudCall, "account"> & { region?: Region }

/** The servers that keep accounts. */
export type Region = "mainland" | "regional"

/** Gives the reply's `data`, nothing meaning {}; refuses by throwing `Refused`. */
type Answer<Call> = (call: Call) => object | void

/**
 * Where a request is asked: "country" is the server of the account's own region,
 * "account" the mainland's for its accounts and the international one for all others.
 */
export type CloudRequest =
  | {
      at: "country" | "mainland" | "account"
      answer: Answer<CloudCall>
      /** Member of `data` that stands beside `code` too. */ repeats?: string
    }
  | { at: "country" | "mainland"; open: Answer<OpenCall> }

export type CloudRequests = Record<`/openapi/${string}`, CloudRequest>
