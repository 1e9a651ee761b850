/*
 * Shows that `Demo.listen` outlasts the HTTP client's limit on silence, using a real control
 * server and a message that comes 1800 ms after listening begins.
 */
import { setTimeout as pause } from "node:timers/promises"
import { Agent, getGlobalDispatcher, setGlobalDispatcher } from "undici"
import { expect, test } from "vitest"
import type { Sms } from "../../demo/contract.ts"
import { Messages, startControl } from "../../demo/control.ts"
import { Demo } from "./demo.ts"

test("a message arrives also after a long silence", async () => {
  const messages = new Messages()
  const unused = {} as never
  const control = await startControl({
    port: 0,
    messages,
    network: unused,
    switches: unused,
    switched: unused,
    relay: unused,
  })
  const usual = getGlobalDispatcher()
  // Applies to undici requests that set no limit of their own; `listen` survives it by passing 0,
  // which turns the limit off.
  setGlobalDispatcher(new Agent({ bodyTimeout: 50 }))
  const stop = new AbortController()
  const heard: Sms[] = []
  const listening = new Demo(control.link).listen((sms) => heard.push(sms), stop.signal).catch((error) => error.name)
  await pause(1800)
  const code = { phone: "1", text: "Your code is 123456." }
  messages.send(code)
  await expect.poll(() => heard).toEqual([code])
  stop.abort()
  // Aborting ends the loop with an error, whose name the `catch` above made the result.
  expect(await listening).toBe("AbortError")
  setGlobalDispatcher(usual)
  await control.close()
})
