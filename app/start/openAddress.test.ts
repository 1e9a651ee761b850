/*
 * Types addresses into `openAddress` against a test NAS and watches where the user ends up. One
 * stage serves all tests, and `outcome` reduces what is on show to a single word, which is polled
 * until it fits. The power of the NAS carries over from test to test: the second switches it off,
 * the third on again.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest"
import { testNas, type TestNas } from "../../testing/testNas.ts"
import { machines } from "../../demo/machines.ts"
import { APIManger } from "../nas/APIManger.ts"
import { wake } from "../session/wake.ts"
import { S, type TextKey } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import { overlays } from "../ui/overlayStack.ts"
import { toastBoard } from "../ui/toasts.ts"
import { AddressKind } from "./addressKind.ts"
import { openAddress } from "./openAddress.ts"

const { ipv4, ipv6, domain } = AddressKind
const home = machines.nas1.seenAs

let stage: TestNas
beforeAll(async () => {
  stage = await testNas()
  await stage.signIn()
  // Lets `wake` learn about the NAS while it is still on; the question in the second test depends
  // on that.
  await wake.refresh(APIManger.current)
})
afterAll(() => stage.end())
// A page or message left from the row before would satisfy the poll too early.
beforeEach(() => {
  stage.screens.start("loginPage")
  toastBoard.plain = null
})

/** What the user meets: the sign-in of a NAS with this name, a question, or a message. */
const outcome = () => {
  // A sign-in page counts first, then an open dialog, and a message only when there is neither.
  const args = navigator.top?.args as { deviceName?: string } | undefined
  return args?.deviceName ?? (overlays.front?.kind === "dialog" ? "question" : toastBoard.plain?.text)
}

test.each<[AddressKind, string, string, string]>([
  [ipv4, home, "80", "Hearth"],
  [domain, "haldor-home", "", "Hearth"],
  [ipv4, home, "81", "IPPorterror"],
  [ipv4, `${home}x`, "80", "IPLimit"],
  [ipv4, home, "", "portLimit"],
  [ipv4, home, "65536", "portHint"],
  [ipv6, home, "80", "IPLimit"],
  [domain, "haldor.home", "", "domainLimit"],
  [domain, "nobody", "", "domainError"],
  [domain, "haldor-attic", "", "domainError"],
])("kind %i, address %s and port %j lead to %s", async (IPType, address, port, expected) => {
  // Not awaited, because a call that ends in a question stays open until somebody answers.
  void openAddress({ IPType, address, port })
  // "IPLimit" is a key and stands for its text; "Hearth" is no key and is compared as it is.
  await expect.poll(outcome).toBe(S[expected as TextKey] ?? expected)
})

test("a NAS that is off can be woken, when its port is the one it had", async () => {
  await stage.demo.nas.nas1.nas.machine.power.set("off")
  // Nothing answers at 8080 or at 80, and the remembered port is 80, so the typed one is taken for
  // a mistake.
  void openAddress({ IPType: ipv4, address: home, port: "8080" })
  await expect.poll(outcome).toBe(S.IPPorterror)
  void openAddress({ IPType: ipv4, address: home, port: "80" })
  await expect.poll(outcome).toBe("question")
  // Dismissing declines the offer, so the NAS stays off.
  overlays.front!.dismiss()
})

test("an IPv6 address has brackets on the way", async () => {
  const { send } = stage.phone.http
  const asked: string[] = []
  // Records the URL as the app built it, then sends the request to the address where the test NAS
  // can be reached.
  stage.phone.http.send = (request) => {
    asked.push(request.url)
    return send({ ...request, url: request.url.replace("[fd00::5]", home) })
  }
  await stage.demo.nas.nas1.nas.machine.power.set("on")
  void openAddress({ IPType: ipv6, address: "fd00::5", port: "80" })
  await expect.poll(outcome).toBe("Hearth")
  expect(asked).toEqual(["http://[fd00::5]:80/nas/v1/maintain/sysupdate/dev/info/nologin"])
  // The stage is shared, so its own `send` has to come back.
  stage.phone.http.send = send
})
