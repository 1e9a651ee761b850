/*
 * Puts together the phone object that the app works with, mostly from the other modules of the
 * page. One question to the host brings the state and the stored values before the object exists,
 * so settings and credentials start out filled. Later events replace the state, which the members
 * read when they are called.
 */
import type { Phone } from "../contract.ts"
import { copied, openBrowser } from "./browser.ts"
import { fitIntoFrame } from "./frame.ts"
import { createLife } from "./life.ts"
import { call, json, listen, on, pageId, relayed } from "./link.ts"
import { createMedia } from "./media.ts"
import { createPermissions } from "./permissions.ts"
import { pick } from "./pickers.ts"
import { createScanner } from "./scanner.ts"
import { saveToGallery, download, upload } from "./transfers.ts"
import { createUdp } from "./udp.ts"
import { createValues } from "./values.ts"
import { openInViewer } from "./viewer.ts"
import { speak } from "./words.ts"

/** The phone around this page. Resolves when everything that is read at once has been read. */
export async function createPhone(): Promise<Phone> {
  fitIntoFrame()
  listen()
  const start = await call("start")
  // A variable that the functions below share: they see each new state without being made again.
  let { state } = start
  // An empty language falls back to the browser's.
  speak(state.language || navigator.language)
  // Comes before any onChange of the returned phone, and a Set runs its listeners in the order
  // they were added. So state is already the new one when those are called.
  on("state", (event) => (state = event.state))

  return {
    http: {
      // The signal can't go into JSON; it is split off and handed to the request itself.
      send: ({ signal, ...request }) => relayed("/phone/http", json, JSON.stringify(request), signal),
    },
    transfers: { upload, download },
    media: createMedia(),
    files: {
      exists: (folder, name) => call("exists", folder, name),
      readText: (folder, name) => call("readText", folder, name),
      writeText: (folder, name, text) => call("writeText", folder, name, text),
      appendText: (folder, name, text) => call("appendText", folder, name, text),
      remove: (folder, name) => call("removeFile", folder, name),
      list: (folder) => call("listFiles", folder),
    },
    settings: createValues(start.settings, "changeSettings"),
    credentials: createValues(start.credentials, "changeCredentials"),
    udp: createUdp(),
    pickers: { pick },
    permissions: createPermissions(() => state),
    viewer: { open: openInViewer },
    gallery: { save: saveToGallery },
    clipboard: { write: (text) => navigator.clipboard.writeText(copied(text, start.hosts)) },
    browser: { open: (address) => openBrowser(address, start.hosts) },
    connectivity: {
      kind: () => state.connection,
      onChange(listener) {
        // A state event may be about something else, so each listener remembers the connection it
        // last heard of. The assignment in the call updates that before the listener runs.
        let last = state.connection
        return on("state", ({ state: { connection } }) => {
          if (connection !== last) listener((last = connection))
        })
      },
    },
    contacts: { list: () => call("contacts") },
    scanner: createScanner(),
    relay: {
      // The page's id goes along with each relay call, so the host can tell which page is asking.
      createClient: (values) => call("relay", pageId, "createClient", { values }),
      tryConnectDevice: (streamHandle, mode) => call("relay", pageId, "tryConnectDevice", { streamHandle, mode }),
      deleteClient: (streamHandle) => call("relay", pageId, "deleteClient", { streamHandle }),
    },
    life: createLife(start.state.language),
    app: {
      name: "Tessaly",
      version: start.version,
      configuration: start.configuration,
      // Asked anew at each call, unlike the version and configuration, which stay as they were at
      // the start.
      sizes: () => call("sizes"),
    },
  }
}
