/*
 * Builds a phone object that app code can use in a Node process. HTTP calls and transfers go
 * through one network object, which takes its map from the demo, or an empty map without one.
 * Downloads, gallery saves and file calls share one temporary folder, while settings and
 * credentials live in maps that vanish with the phone. Creating a phone also installs it for the
 * app through runOn, and end closes the network and deletes the folder.
 */
import { mkdtempSync, rmSync } from "node:fs"
import { tmpdir } from "node:os"
import { join } from "node:path"
import type { Demo as RunningDemo } from "../demo/main.ts"
import type { NetworkMap } from "../demo/contract.ts"
import { runOn } from "../app/phone.ts"
import type {
  Configuration,
  ConnectionKind,
  KeyValues,
  Phone,
  PhoneFile,
  Storable,
  StoredFile,
} from "../phone/contract.ts"
import { Demo } from "../phone/host/demo.ts"
import { Folders } from "../phone/host/folders.ts"
import { headersOf, Network } from "../phone/host/network.ts"
import type { Events } from "../phone/host/events.ts"
import { Udp } from "../phone/host/udp.ts"
import { StateHolder } from "../phone/host/state.ts"
import { sendFile, storeReply } from "../phone/host/streaming.ts"

const configuration: Configuration = {
  cloudHost: "cloud.example",
  internationalHost: "world.example",
  webHost: "www.example",
  nasCipherKey: "0123456789abcdef",
  nasCipherVector: "fedcba9876543210",
  storePage: "https://www.example/item",
  filingPage: "https://www.example/filing",
  timeScale: 1,
}

/**
 * A phone for tests without a browser: its requests are real and reach the demo, its files are in a fresh folder,
 * everything else is in memory. What a test needs otherwise it puts in its place: `phone.pickers.pick = …`.
 */
export function testPhone(demo?: RunningDemo): TestPhone {
  const folder = mkdtempSync(join(tmpdir(), "tessaly-phone-"))
  const state = new StateHolder(folder)
  const network = new Network(
    demo?.network ?? ({ hosts: {}, broadcast: {}, configuration } as unknown as NetworkMap),
    state,
  )
  // Datagrams, too, reach nobody but the demo.
  const udp = demo && new Udp(network, {} as Events)
  const folders = new Folders(folder)
  const sideDoor = demo && new Demo(demo.link)
  // Without a demo each relay call resolves to a plain failure instead of throwing, so callers
  // take their ordinary unsuccessful path.
  const relay = (call: string, body: object) => sideDoor?.relay(call, body) ?? Promise.resolve({ isSuccess: false })
  // Holds the content behind each file made by the file method. Keys are compared by identity, so
  // an upload must pass the very object that was returned; a copy with the same name finds
  // nothing.
  const pickable = new Map<PhoneFile, string | number>()

  const phone: TestPhone = {
    http: {
      async send(request) {
        const reply = await network.request(request)
        return { status: reply.statusCode, headers: headersOf(reply), body: await reply.body.text() }
      },
    },
    transfers: {
      upload: (file, to) =>
        sendFile(network, { name: file.name, size: file.size, bytes: bytesOf(pickable.get(file)!) }, to),
      download: (from, to) => storeReply(network, folders, from, to),
    },
    media: { useSession: async () => {}, url: (path) => `/media${path}` },
    files: {
      exists: async (where, name) => (await folders.describe(where, name)) !== null,
      readText: (where, name) => folders.readText(where, name),
      writeText: (where, name, text) => folders.writeText(where, name, text),
      appendText: (where, name, text) => folders.appendText(where, name, text),
      remove: (where, name) => folders.remove(where, name),
      list: (where): Promise<StoredFile[]> => folders.list(where),
    },
    settings: inMemory<Storable>(),
    credentials: inMemory<string>(),
    udp: { send: async (datagram) => udp?.sendOnce(datagram), bind: notHere },
    pickers: { pick: async () => [] },
    permissions: {
      state: async () => "granted",
      request: async () => true,
      openSettings: async () => {},
      systemRelease: 14,
    },
    viewer: { open: async () => true },
    gallery: {
      // Takes the same route as a download, so a saved picture can be found on disk under the name
      // given here.
      save: async (from, name) => void (await storeReply(network, folders, from, { folder: "gallery", name })),
    },
    clipboard: { write: async () => {} },
    browser: { open: async () => true },
    connectivity: {
      kind: () => state.value.connection,
      onChange(listener) {
        const stop = new AbortController()
        // The subscription itself stays in place. Stopping only sets the signal, which is checked
        // before each call, so the listener hears nothing from then on.
        state.onChange(({ connection }) => stop.signal.aborted || listener(connection))
        return () => stop.abort()
      },
    },
    contacts: { list: async () => [] },
    scanner: { scanCode: async () => null, readCode: async () => null },
    relay: {
      createClient: (values) => relay("createClient", { values }),
      tryConnectDevice: (streamHandle, mode) => relay("tryConnectDevice", { streamHandle, mode }),
      deleteClient: (streamHandle) => relay("deleteClient", { streamHandle }),
    },
    life: { onBack: () => () => {}, onVisible: () => () => {}, languages: ["en"], leave: () => {} },
    app: {
      name: "Tessaly",
      version: "1.0.0",
      configuration: demo?.network.configuration ?? configuration,
      sizes: async () => ({ memory: 8e9, memoryUsed: 4e9, storage: 128e9, storageUsed: 64e9, appMemory: 1e8 }),
    },
    connect: (connection) => state.change({ connection }),
    file(name, content) {
      // Size counts bytes, not characters: "é" has length 1 but size 2. It has to match what
      // bytesOf yields later.
      const file = { id: name, name, size: typeof content === "number" ? content : Buffer.byteLength(content) }
      pickable.set(file, content)
      return file
    },
    folder,
    end() {
      network.close()
      rmSync(folder, { recursive: true, force: true })
    },
  }
  runOn(phone)
  return phone
}

export interface TestPhone extends Phone {
  connect(kind: ConnectionKind): void
  /** A file to pick. A number stands for so many bytes that nobody keeps. */
  file(name: string, content: string | number): PhoneFile
  /** Where its files are on disk. */
  folder: string
  end(): void
}

/**
 * The rejection is created on each call, not when the phone is built, so only a test that really
 * uses the missing ability fails.
 */
const notHere = () => Promise.reject(new Error("This test needs a phone that does this: put it in place first."))

/**
 * Yields a text as one UTF-8 buffer and a number as that many zero bytes, in pieces, so a huge
 * upload needs little memory.
 */
async function* bytesOf(content: string | number) {
  if (typeof content === "string") {
    yield Buffer.from(content)
    return
  }
  const piece = Buffer.alloc(1 << 16)
  // The same 65536-byte buffer serves each round, and subarray cuts the last one short. For 100000
  // the pieces are 65536 and 34464 bytes, then left falls below zero and the loop ends. Zero
  // yields no piece.
  for (let left = content; left > 0; left -= piece.length) yield piece.subarray(0, left)
}

/**
 * Values are kept as given, without serializing, and a missing key reads as undefined. Each call
 * makes its own map, so settings and credentials never mix.
 */
function inMemory<Value extends Storable>(): KeyValues<Value> {
  const values = new Map<string, Value>()
  return {
    get: (key) => values.get(key),
    set: (key, value) => void values.set(key, value),
    remove: (key) => void values.delete(key),
    flushed: async () => {},
  }
}
