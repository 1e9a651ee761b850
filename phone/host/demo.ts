import { createInterface } from "node:readline"
import { request } from "undici"
import type { AllSwitches, DemoLink, NetworkMap, Sms } from "../../demo/contract.ts"
import type { RelayReply } from "../contract.ts"

/** The demo's side door: its map of the network, the messages it sends, the tunnels it builds, its switches. */
export class Demo {
  constructor(private readonly link: DemoLink) {}

  network() {
    return this.ask<NetworkMap>("GET", "/network")
  }

  relay(call: string, body: object) {
    return this.ask<RelayReply>("POST", `/relay/${call}`, body)
  }

  switches() {
    return this.ask<AllSwitches>("GET", "/switches")
  }

  change(part: object) {
    return this.ask<unknown>("POST", "/switches", part)
  }

  /** Runs until the demo ends or the signal stops it, however long no message comes. */
  async listen(onMessage: (message: Sms) => void, signal: AbortSignal) {
    const headers = { authorization: `Bearer ${this.link.token}` }
    const { body } = await request(`${this.link.url}/messages`, { headers, signal, bodyTimeout: 0 })
    const lines = createInterface({ input: body })
    for await (const line of lines) if (line.trim()) onMessage(JSON.parse(line))
  }

  private async ask<Answer>(method: string, path: string, body?: object): Promise<Answer> {
    const reply = await fetch(this.link.url + path, {
      method,
      headers: { authorization: `Bearer ${this.link.token}`, ...(body && { "content-type": "application/json" }) },
      body: body && JSON.stringify(body),
    })
    if (!reply.ok) throw new Error(`The demo answered ${path} with status ${reply.status}.`)
    return JSON.parse((await reply.text()) || "null")
  }
}
