import type { RelayReply } from "../contract.ts"
import type { Demo } from "./demo.ts"
import type { Events } from "./events.ts"
import type { Network } from "./network.ts"

export type RelayCall = "createClient" | "tryConnectDevice" | "deleteClient"

/** The component that builds tunnels. On a phone it ends with the app, so none of its clients outlives its page. */
export class Relay {
  constructor(
    private readonly demo: Demo | null,
    private readonly network: Network,
    private readonly events: Events,
  ) {}

  async ask(page: string, call: RelayCall, body: object): Promise<RelayReply> {
    // What is on the phone itself can be ended without a connection.
    if (!this.demo || !(this.network.isOnline || call === "deleteClient"))
      return { isSuccess: false, errorDescription: "There is no way to the relay." }
    const reply = await this.demo.relay(call, body)
    const { streamHandle } = reply
    if (call === "createClient" && streamHandle)
      this.events.whenGone(page, () => void this.demo?.relay("deleteClient", { streamHandle }).catch(() => {}))
    return reply
  }
}
