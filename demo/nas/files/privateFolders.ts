/*
 * Decides whether a session may enter its user's private folder, from a flag and a time of last
 * use kept in that session. Locking by time has no timer: it happens when isOpen is next asked.
 */
import type { Session } from "../accounts/sessions.ts"
import type { Nas } from "../nas.ts"

/** Whether private folders are open. The lock state belongs to the session. */
export class PrivateFolders {
  constructor(private readonly nas: Nas) {}

  /** Asking does not count as use. */
  isOpen(session?: Session): session is Session {
    if (!session?.privateOpen) return false
    const folder = this.nas.spaces.store.value.privateFolders[session.user]
    if (!folder) return false
    const idle = (Date.now() - session.privateUsed) * this.nas.settings.timeScale
    // Zero minutes means no lock by time. With 5 minutes and a timeScale of 1, it locks from
    // 300,000 ms on.
    if (folder.lockMinutes > 0 && idle >= folder.lockMinutes * 60_000) session.privateOpen = false
    return session.privateOpen
  }

  use(session?: Session): boolean {
    if (!this.isOpen(session)) return false
    session.privateUsed = Date.now()
    return true
  }

  unlock(session: Session) {
    session.privateOpen = true
    session.privateUsed = Date.now()
  }

  lockAll(user: string) {
    for (const session of this.nas.sessions.of(user)) session.privateOpen = false
  }
}
