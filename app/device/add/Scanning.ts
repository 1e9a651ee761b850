import type { PermissionName } from "../../../phone/contract.ts"
import { phone } from "../../phone.ts"
import { busy } from "../../session/busy.ts"
import { gate } from "../../session/gate.ts"
import { S } from "../../texts/S.ts"
import { navigator } from "../../ui/navigator.ts"
import { ask, confirm } from "../../ui/overlays.tsx"
import type { OpenScreen } from "../../ui/page.tsx"
import { routePage } from "../../ui/routeMap.ts"
import { toast } from "../../ui/toasts.ts"
import { addDevice } from "./addDevice.ts"
import type { AddingArgs } from "./autoFindDevicePage.tsx"
import { readCode } from "./readCode.ts"

/** The way from a QR code to a device of the account. */
export class Scanning {
  private hasBegun = false

  constructor(
    private readonly args: AddingArgs,
    private readonly screen: OpenScreen,
  ) {}

  /** The camera opens with the page, once. */
  begin() {
    if (!this.hasBegun) void this.scan()
    this.hasBegun = true
  }

  async scan(): Promise<void> {
    if (!(await isAllowed("camera", S.setCameraPer))) return
    const text = await phone.scanner.scanCode()
    if (navigator.top !== this.screen) return
    if (text !== null) return this.add(readCode(text))
    const again = await ask({ text: S.notFindScan, ok: S.retry, cancel: S.handPrint })
    if (again) return this.scan()
    if (again === false) this.typeIn()
  }

  async fromAlbum() {
    if (!(await isAllowed(phone.permissions.systemRelease < 13 ? "storage" : "photos", S.setStoragePer))) return
    const [picture] = await phone.pickers.pick({ type: "image", most: 1 })
    if (!picture) return
    const text = await phone.scanner.readCode(picture)
    if (text === null) toast(S.notScan)
    else await this.add(readCode(text, true))
  }

  typeIn() {
    void navigator.replaceTop(routePage("registerAddition"), this.args)
  }

  /** Whatever goes wrong leads back to where the user came from. Only a phone without a connection stays. */
  private async add(code: string | undefined) {
    if (!code) toast(S.scancodeErr)
    else if (!gate("connection")) return
    const isAdded = code && (await busy(() => addDevice(code, "device").then(() => true)))
    if (isAdded) void navigator.replaceTop(routePage("addSuccess"), this.args)
    else this.screen.close()
  }
}

/** Asks for a permission. One that was withheld can only be given in the phone's settings. */
async function isAllowed(name: PermissionName, explanation: string) {
  const { permissions } = phone
  if ((await permissions.state(name)) === "granted" || (await permissions.request(name))) return true
  if (!(await confirm({ text: explanation, ok: S.goOpen, cancel: S.hasKnown }))) return false
  await permissions.openSettings()
  return (await permissions.state(name)) === "granted"
}
