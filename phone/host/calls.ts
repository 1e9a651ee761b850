/*
 * Answers a page's questions over HTTP: a POST to `/phone/call/` and a name carries a JSON array,
 * whose items become the arguments of the function with that name, and the awaited result goes
 * back as JSON. `callsOf` builds the table of functions once from the parts of the host, and
 * `serveCalls` looks them up for each request. An error thrown by a function rejects the request's
 * handler, so Fastify answers with an error status.
 */
import type { FastifyInstance } from "fastify"
import { join } from "node:path"
import type { Contact, Datagram, PhoneFolder } from "../contract.ts"
import type { Host } from "./host.ts"
import type { MediaSession } from "./media.ts"
import type { RelayCall } from "./relay.ts"
import type { PhoneState } from "./state.ts"
import type { Destination } from "./streaming.ts"
import type { Ticket } from "./transfers.ts"
import type { Change } from "./values.ts"
import { kindOf } from "./kinds.ts"
import { readContacts } from "./contacts.ts"
import { readSizes } from "./sizes.ts"

/** Everything a page can ask for that is a plain question with a plain answer. */
function callsOf(host: Host) {
  const { demo, events, folders, media, network, relay, state, transfers, udp } = host
  return {
    // Collects in one answer what would otherwise take several calls; without a demo network,
    // `hosts` is an empty object rather than null.
    start: () => ({
      settings: host.settings.all(),
      credentials: host.credentials.all(),
      state: state.value,
      configuration: host.configuration,
      hosts: network.demo?.hosts ?? {},
      version: host.version,
    }),
    changeState: (part: Partial<PhoneState>) => state.change(part),
    changeSettings: (changes: Change[]) => host.settings.change(changes),
    changeCredentials: (changes: Change[]) => host.credentials.change(changes),

    // `describe` gives null for a folder as well as for a missing name, so this is true for
    // regular files only. A malformed name or a link throws instead of giving false.
    exists: async (folder: PhoneFolder, name: string) => (await folders.describe(folder, name)) !== null,
    readText: (folder: PhoneFolder, name: string) => folders.readText(folder, name),
    writeText: (folder: PhoneFolder, name: string, text: string) => folders.writeText(folder, name, text),
    appendText: (folder: PhoneFolder, name: string, text: string) => folders.appendText(folder, name, text),
    removeFile: (folder: PhoneFolder, name: string) => folders.remove(folder, name),
    listFiles: (folder: PhoneFolder) => folders.list(folder),

    download: (ticket: Ticket, to: Destination) => transfers.startDownload(ticket, to),
    cancelDownload: (transfer: string) => transfers.cancelDownload(transfer),
    cancelUpload: (transfer: string) => transfers.cancelUpload(transfer),
    // Tells a file that is not there ("missing") from one that is there but whose name gives no
    // kind ("no").
    canShow: async (folder: PhoneFolder, name: string) => {
      if (!(await folders.describe(folder, name))) return "missing"
      return kindOf(name) ? "yes" : "no"
    },
    useMedia: (session: MediaSession | null) => media.useSession(session),

    sendDatagram: (datagram: Datagram) => udp.sendOnce(datagram),
    bindSocket: (page: string, port: number) => udp.bind(page, port),
    sendFromSocket: (socket: string, datagram: Datagram) => udp.sendFrom(socket, datagram),
    closeSocket: (socket: string) => udp.close(socket),

    relay: (page: string, call: RelayCall, body: object) => relay.ask(page, call, body),

    contacts: (): Promise<Contact[]> => {
      // Checked on each call and before the file is touched, since reading also creates the sample
      // list when there is none.
      if (state.value.permissions.contacts !== "granted") throw new Error("The app may not read the contacts.")
      return readContacts(join(host.dataFolder, "contacts.json"))
    },
    sizes: () => readSizes(host.dataFolder),

    demoGuide: () => network.demo && { devices: network.demo.devices, signIn: network.demo.signIn },
    demoSwitches: () => demo?.switches() ?? null,
    changeDemo: async (part: object) => {
      // The pages are told only after the demo has answered; if it fails, the error goes to the
      // caller and no event is sent. Without a demo the event still goes out.
      await demo?.change(part)
      events.sendAll({ type: "state", state: state.value })
    },
  }
}

/**
 * Derived from the table, so code typed with it follows every change to a name, parameter or
 * result.
 */
export type Calls = ReturnType<typeof callsOf>

export function serveCalls(app: FastifyInstance, host: Host) {
  const calls = callsOf(host) as unknown as Record<string, (...values: unknown[]) => unknown>
  app.post<{ Params: { name: string }; Body: unknown[] }>("/phone/call/:name", async (request, reply) => {
    const { name } = request.params
    // Own names only: a plain lookup would also find inherited ones such as `toString`.
    if (!Object.hasOwn(calls, name)) return reply.code(404).send()
    const answer = await calls[name]!(...request.body)
    // `JSON.stringify` gives no text for undefined, so a call without a result answers null. The
    // type is set because Fastify sends strings as plain text.
    return reply.type("application/json").send(JSON.stringify(answer ?? null))
  })
}
