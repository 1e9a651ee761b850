import { makeAutoObservable } from "mobx"
import { phone } from "../phone.ts"

/** What the user allows the app. Kept on the phone. */
class Settings {
  /** Transfers may use mobile data. */
  allowFlow = false
  /** The user agrees to the privacy policy. */
  openPrivacy = true

  constructor() {
    makeAutoObservable(this)
  }

  load() {
    this.allowFlow = phone.settings.get("allowFlow") === true
    this.openPrivacy = phone.settings.get("openPrivacy") !== false
  }

  set(name: "allowFlow" | "openPrivacy", value: boolean) {
    this[name] = value
    phone.settings.set(name, value)
  }
}

export const globalSetting = new Settings()
