/*
 * Takes single members out of bodies and queries and returns them with a proper type. Each reader
 * throws a refusal that names the member, and none has a default for a missing one, so callers
 * test for optional members first.
 */
import { Refusal } from "./call.ts"
import { Code } from "./codes.ts"

/** Reads members that came from outside. A missing or misshapen one is refused. */

type Members = Record<string, unknown>

/**
 * An empty text passes. NUL is refused, as Node's file functions throw on a path that holds one.
 */
export function text(members: Members, name: string): string {
  const value = members[name]
  if (typeof value !== "string" || value.includes("\0")) throw wrong(name)
  return value
}

export function int(members: Members, name: string, least = 0, most = Number.MAX_SAFE_INTEGER): number {
  const value = members[name]
  if (typeof value !== "number" || !Number.isInteger(value) || value < least || value > most) throw wrong(name)
  return value
}

/** A whole number in a query, where all members are texts. */
export function queryInt(query: Record<string, string>, name: string, least = 0, most = Number.MAX_SAFE_INTEGER) {
  const value = query[name]
  // Fifteen digits at most stay below 2 ** 53, so `Number` keeps them exact. Signs, points and
  // spaces are refused.
  if (value === undefined || !/^\d{1,15}$/.test(value)) throw wrong(name)
  return int({ [name]: Number(value) }, name, least, most)
}

/** A list of objects. */
export function list(members: Members, name: string): Members[] {
  const value = members[name]
  if (!Array.isArray(value) || !value.every((entry) => typeof entry === "object" && entry !== null)) throw wrong(name)
  return value as Members[]
}

export function ints(members: Members, name: string, least = 0, most = Number.MAX_SAFE_INTEGER): number[] {
  const value = members[name]
  if (!Array.isArray(value)) throw wrong(name)
  return value.map((entry) => int({ [name]: entry }, name, least, most))
}

/**
 * Only makes the refusal; the caller has to throw it.
 */
export function wrong(name: string) {
  return new Refusal(Code.badInput, `"${name}" is missing or has a value that is not allowed.`)
}
