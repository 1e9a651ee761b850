import type { KeyValues } from "../contract.ts"
import type { Change } from "../host/values.ts"
import { call, callAtEnd } from "./link.ts"

/** Values at hand in memory. Changes go to the host in order, those that gather meanwhile in one go. */
export function createValues<Value>(stored: Change[], store: "changeSettings" | "changeCredentials"): KeyValues<Value> {
  const values = new Map(stored as [string, Value][])
  let waiting: Change[] = []
  let sending: Promise<void> | null = null

  function change(key: string, value: Value | null) {
    waiting.push([key, value])
    sending ??= Promise.resolve().then(send)
    sending.catch((error) => console.warn("The phone could not store a value:", error))
  }

  async function send() {
    try {
      while (waiting.length) {
        const batch = waiting
        waiting = []
        await call(store, batch).catch((error) => {
          waiting.unshift(...batch)
          throw error
        })
      }
    } finally {
      sending = null
    }
  }

  window.addEventListener("pagehide", () => waiting.length && callAtEnd(store, waiting))

  return {
    get: (key) => values.get(key),
    set(key, value) {
      // Regular checks store what they find each time, which mostly is the same.
      if (values.get(key) === value && !waiting.length) return
      values.set(key, value)
      change(key, value)
    },
    remove(key) {
      if (values.delete(key)) change(key, null)
    },
    async flushed() {
      await sending
    },
  }
}
