import type { ConnectionKind, PermissionName } from "../contract.ts"
import { join } from "node:path"
import { StoredValues } from "./values.ts"

export type PermissionState = "granted" | "denied" | "blocked"

/** What the panel beside the screen can change: the parts of a phone that a desktop has not got. */
export interface PhoneState {
  connection: ConnectionKind
  permissions: Record<PermissionName, PermissionState>
  systemRelease: number
  /** Empty: the browser's own. */
  language: string
}

const fresh: PhoneState = {
  connection: "wifi",
  permissions: { photos: "granted", videos: "granted", storage: "granted", camera: "denied", contacts: "denied" },
  systemRelease: 14,
  language: "",
}

/** Kept from start to start, but for the connection: nobody should wonder why a new start is offline. */
export class StateHolder {
  private readonly stored: StoredValues
  private readonly listeners: ((state: PhoneState) => void)[] = []
  value: PhoneState

  constructor(dataFolder: string) {
    this.stored = new StoredValues(join(dataFolder, "phone.json"))
    this.value = { ...fresh, ...(this.stored.get("state") as Partial<PhoneState>), connection: fresh.connection }
  }

  change(part: Partial<PhoneState>) {
    this.value = { ...this.value, ...part }
    this.stored.change([["state", this.value]])
    for (const listener of this.listeners) listener(this.value)
  }

  onChange(listener: (state: PhoneState) => void) {
    this.listeners.push(listener)
  }
}
