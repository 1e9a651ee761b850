import { makeAutoObservable } from "mobx"
import { poll } from "../clock.ts"
import { nas, perSession } from "../nas/APIManger.ts"
import type { NasSession } from "../nas/session.ts"

/** Whether the private space stands open. Its password opens it for this session; the NAS locks it when it likes. */
class PrivateLock {
  isUnlocked = false

  constructor(session: NasSession) {
    makeAutoObservable(this)
    void poll(10, () => this.look(), session.ended)
  }

  set(isUnlocked: boolean) {
    this.isUnlocked = isUnlocked
  }

  /** Only an open space needs a look: nothing opens it but the user. */
  async look() {
    if (!this.isUnlocked) return
    const { key_status } = await nas.call("GET", "/filestation/space/keystatus")
    if (key_status === 1) this.set(false)
  }
}

export const privateLock = perSession((session) => new PrivateLock(session))
