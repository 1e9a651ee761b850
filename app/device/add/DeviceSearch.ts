import { makeAutoObservable } from "mobx"
import { discover, type FoundDevice } from "../../nas/discovery.ts"
import { phone } from "../../phone.ts"
import { busy } from "../../session/busy.ts"
import { gate } from "../../session/gate.ts"
import { showFailure } from "../../session/showFailure.ts"
import { S } from "../../texts/S.ts"
import { Selection } from "../../ui/Selection.ts"
import { toast } from "../../ui/toasts.ts"
import { addDevice } from "./addDevice.ts"

/** Looks for NAS on the local network and binds those that the user ticks to the cloud account. */
export class DeviceSearch {
  step: "waitsForWifi" | "searching" | "notFound" | "found" | "added" = "searching"
  found: FoundDevice[] = []
  readonly chosen = new Selection<FoundDevice>(({ code }) => code, { endsWhenEmpty: false })
  private life = new AbortController()

  /** `untilFound` calls again and again; else one call without an answer ends the search. */
  constructor(private readonly options: { untilFound?: boolean } = {}) {
    makeAutoObservable<DeviceSearch, "life" | "options">(this, { chosen: false, life: false, options: false })
  }

  /** Searches as soon as the phone is on Wi-Fi. Gives the end of it all. */
  start() {
    this.life = new AbortController()
    const stopWatching = phone.connectivity.onChange(() => {
      if (this.step === "waitsForWifi" && phone.connectivity.kind() === "wifi") void this.search()
    })
    if (gate("wifi")) void this.search()
    else this.enter("waitsForWifi")
    return () => {
      stopWatching()
      this.life.abort()
    }
  }

  searchAgain() {
    if (gate("wifi")) void this.search()
  }

  private async search() {
    this.enter("searching")
    while (!this.life.signal.aborted) {
      const found = await discover(this.life.signal).catch(() => [])
      if (this.life.signal.aborted) return
      if (found.length || !this.options.untilFound) return this.finish(found)
      toast(S.notFind)
    }
  }

  private finish(found: FoundDevice[]) {
    this.found = found
    this.enter(found.length ? "found" : "notFound")
  }

  /** Those that the cloud refuses stay ticked, and the user is told why. */
  async add() {
    const { entries } = this.chosen
    if (!entries.length) return toast(S.pleaseChoose)
    await busy(() =>
      Promise.all(
        entries.map((device) =>
          addDevice(device.code, device.name, S.hasAddDevice(device.name)).then(() => this.drop(device), showFailure),
        ),
      ),
    )
    if (!this.chosen.count) this.enter("added")
  }

  private drop(device: FoundDevice) {
    this.chosen.toggle(device)
    this.found = this.found.filter((one) => one.code !== device.code)
  }

  private enter(step: DeviceSearch["step"]) {
    this.step = step
  }
}
