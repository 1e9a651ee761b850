import { Refused } from "./refused.ts"

/** The JSON body of a request. It comes from outside: these read it with care. */
export type Body = Record<string, unknown>

export function text(body: Body, name: string, most = 128): string {
  const value = body[name]
  if (typeof value !== "string" || value.trim() === "" || value.length > most) throw new Refused("badParameter")
  return value
}

export function phone(body: Body, name = "phone"): string {
  const value = text(body, name)
  if (!/^\d{5,15}$/.test(value)) throw new Refused("badParameter")
  return value
}

/** MD5 of a password, as the app sends it. */
export function digest(body: Body, name: string): string {
  const value = text(body, name)
  if (!/^[0-9a-f]{32}$/.test(value)) throw new Refused("badParameter")
  return value
}

export function seconds(body: Body, name: string): number {
  const value = body[name]
  if (typeof value !== "number" || !Number.isFinite(value)) throw new Refused("badParameter")
  return value
}

export function records(body: Body, name: string): Body[] {
  const value = body[name]
  const fits = Array.isArray(value) && value.length <= 100 && value.every((one) => one && typeof one === "object")
  if (!fits) throw new Refused("badParameter")
  return value
}
