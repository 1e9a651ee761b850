import { makeAutoObservable, observableRef, observableShallow } from "mobx"
import { Unreachable } from "../failures.ts"
import type { CallOptions } from "./client.ts"
import type { DeviceInfo } from "./DeviceInfo.ts"
import type { Method, PathOf } from "./endpoints.ts"
import type { NasSession } from "./session.ts"

/** Holds the session of the process. */
class Manager {
  /** Null while nobody is signed in to a NAS. */
  session: NasSession | null = null
  /** The devices to choose from: those of the cloud account, or the one on the local network. */
  devices: DeviceInfo[] = []
  /** The session that has just ended is still shown by pages on their way out of sight. Nobody else holds it. */
  private latest?: WeakRef<NasSession>

  constructor() {
    makeAutoObservable<Manager, "latest">(this, {
      session: observableRef,
      devices: observableShallow,
      latest: false,
    })
  }

  /** Replaces the session as a whole. The one before ends. */
  enter(session: NasSession | null) {
    const before = this.session
    this.session = session
    if (session) this.latest = new WeakRef(session)
    if (before !== session) before?.end()
  }

  setDevices(devices: DeviceInfo[]) {
    this.devices = devices
  }

  /** The session, where there must be one: on every page behind the sign-in. */
  get current(): NasSession {
    const session = this.session ?? this.latest?.deref()
    if (!session) throw new Unreachable("nobody is signed in to a NAS")
    return session
  }
}

export const APIManger = new Manager()

/** The road of every request to the NAS of the session. */
export const nas = {
  call<M extends Method, P extends PathOf<M>>(method: M, path: P, options: CallOptions = {}) {
    const { client, ended } = APIManger.current
    const signal = options.signal ? AbortSignal.any([ended, options.signal]) : ended
    return client.call(method, path, { ...options, signal })
  },
}

/** Something that each session has of its own: made on first use, gone with the session. */
export function perSession<Thing>(make: (session: NasSession) => Thing): () => Thing {
  const things = new WeakMap<NasSession, Thing>()
  return () => {
    const session = APIManger.current
    let thing = things.get(session)
    if (!thing) things.set(session, (thing = make(session)))
    return thing
  }
}
