/*
 * Builds a whole cloud for a test within one process: the demo's servers, a phone connected to
 * them and the app's screens. The demo starts first because the phone and the SMS listener need
 * it. Relay calls, SMS codes and HTTP requests are noted along the way for the test to query, and
 * `end` must be called to take everything down.
 */
import { mkdtempSync, rmSync } from "node:fs"
import { tmpdir } from "node:os"
import { join } from "node:path"
import { setTimeout as pause } from "node:timers/promises"
import type { ReactElement } from "react"
import { APIManger } from "../app/nas/APIManger.ts"
import { cloudSignIn } from "../app/session/cloudSignIn.ts"
import type { AccountLogin } from "../app/session/logins.ts"
import { resetSession } from "../app/session/resetSession.ts"
import { overlays } from "../app/ui/overlayStack.ts"
import type { Sms } from "../demo/contract.ts"
import { startDemo } from "../demo/main.ts"
import { machines, type NasId } from "../demo/machines.ts"
import type { DemoSettings } from "../demo/settings.ts"
import { Demo as SideDoor } from "../phone/host/demo.ts"
import { recordRequests } from "./recordRequests.ts"
import { testPhone } from "./testPhone.ts"
import { testScreens } from "./testScreens.ts"

/** A phone far from its NAS: the demo, the cloud and the relay, with all that is asked of them on record. */
export async function testCloud(settings: Partial<DemoSettings> = {}) {
  const folder = mkdtempSync(join(tmpdir(), "tessaly-cloud-"))
  // The test's own settings come last, so they override these.
  const demo = await startDemo({ port: 0, folder, timeScale: 20, ...settings })
  const phone = testPhone(demo)
  const screens = testScreens()
  screens.start("loginPage")
  // Recording begins after the demo has started, so requests during its start don't count.
  const record = recordRequests()

  /** The relay's clients that nobody has deleted, and what each was created with. */
  const clients = new Map<number, (string | number)[]>()
  // A copy of the real functions, because the replacements below call them; through `phone.relay`
  // they would call themselves.
  const relay = { ...phone.relay }
  phone.relay.createClient = async (values) => {
    const reply = await relay.createClient(values)
    // A reply without a handle created no client, so there is nothing to note.
    if (reply.streamHandle) clients.set(reply.streamHandle, values)
    return reply
  }
  // Kept so that `end` can wait for deletions that the app itself doesn't await.
  const deletions: Promise<unknown>[] = []
  phone.relay.deleteClient = (streamHandle) => {
    clients.delete(streamHandle)
    const deletion = relay.deleteClient(streamHandle)
    deletions.push(deletion)
    return deletion
  }

  /** The newest SMS code by phone number. */
  const codes = new Map<string, string>()
  const listening = new AbortController()
  // Each text must hold six digits in a row, or this throws. A later code replaces an unread one
  // for the same number.
  const receive = ({ phone: number, text }: Sms) => codes.set(number, /\d{6}/.exec(text)![0])
  // Not awaited, as listening goes on until `end` aborts it.
  void new SideDoor(demo.link).listen(receive, listening.signal).catch(() => {})

  return {
    demo,
    phone,
    screens,
    clients,
    // Looks every 5 ms until a code is there, with no time limit of its own. The code is removed
    // when read, so the next call waits for a new one.
    async smsTo(number: string) {
      while (!codes.has(number)) await pause(5)
      const code = codes.get(number)!
      codes.delete(number)
      return code
    },
    signIn: (account = demo.network.signIn.cloudPhone, password = demo.settings.cloudPassword, country = "86") =>
      cloudSignIn(account, password, country),
    device: (id: NasId) => APIManger.devices.find((one) => one.deviceSerial === machines[id].serial)!,
    /** How often any server was asked. */
    asked: () => record.requests.length,
    /** What the servers of one NAS were asked. */
    askedOf: (id: NasId) => record.requests.filter((one) => one.port === demo.nas[id].port),
    // The order matters: relay deletions finish while the demo still runs, and the folder goes
    // last, when the demo has closed.
    async end() {
      resetSession({ to: "signIn" })
      await Promise.all(deletions)
      listening.abort()
      record.stop()
      await demo.close()
      phone.end()
      rmSync(folder, { recursive: true, force: true })
    },
  }
}

export type TestCloud = Awaited<ReturnType<typeof testCloud>>

/** The sign-in dialog of a device, without its view. */
export async function loginDialog() {
  // The dialog opens at some point after the action that causes it, so this looks again every 5 ms
  // until one is in front.
  while (overlays.front?.kind !== "dialog") await pause(5)
  // Calling `draw` only creates the React element. Its props hold `send`, so a test can sign in
  // without rendering a form.
  const dialog = overlays.front
  const form = dialog.draw(dialog) as ReactElement<{
    known?: AccountLogin
    send: (login: AccountLogin) => Promise<void>
  }>
  return { ...form.props, dismiss: dialog.dismiss, dialog }
}
