import { randomInt } from "node:crypto"

export interface Session {
  key: string
  user: string
  /** Whether the user's private folder is unlocked in this session, and when it was last used (ms). */
  privateOpen: boolean
  privateUsed: number
}

const signs = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789"

/** Letters and digits only, so that it can stand in a cookie or an address as it is. */
export function randomKey(length: number): string {
  return Array.from({ length }, () => signs[randomInt(signs.length)]).join("")
}

export class Sessions {
  private readonly live = new Map<string, Session>()

  open(user: string): Session {
    const session = { key: randomKey(32), user, privateOpen: false, privateUsed: 0 }
    this.live.set(session.key, session)
    return session
  }

  byCookie(cookie = ""): Session | undefined {
    const key = /(?:^|;)\s*nasPassKey=([A-Za-z0-9]+)/.exec(cookie)?.[1]
    return key === undefined ? undefined : this.live.get(key)
  }

  of(user: string): Session[] {
    return [...this.live.values()].filter((session) => session.user === user)
  }

  end(session: Session) {
    this.live.delete(session.key)
  }

  endAll() {
    this.live.clear()
  }
}
