/*
 * Answers the app's permission requests from the phone's state and asks the user only where that
 * state leaves it open. Changes go to the host, and the current state is read through the given
 * function each time instead of being copied here. The same rows of choices serve the settings
 * dialog and other callers.
 */
import type { PermissionName, Permissions } from "../contract.ts"
import type { PermissionState, PhoneState } from "../host/state.ts"
import { showSystemDialog } from "./dialogs.ts"
import { call } from "./link.ts"
import { select } from "./widgets.ts"
import { say } from "./words.ts"

/**
 * Functions, because this module loads before createPhone sets the language.
 */
const questions: Record<PermissionName, () => string> = {
  camera: () => say("Allow Tessaly to take pictures and record video?", "允许Tessaly使用相机吗？"),
  photos: () => say("Allow Tessaly to access your photos?", "允许Tessaly访问您的照片吗？"),
  videos: () => say("Allow Tessaly to access your videos?", "允许Tessaly访问您的视频吗？"),
  storage: () => say("Allow Tessaly to access the files on this phone?", "允许Tessaly访问手机文件吗？"),
  contacts: () => say("Allow Tessaly to access your contacts?", "允许Tessaly访问您的通讯录吗？"),
}

const names = (): Record<PermissionName, string> => ({
  camera: say("Camera", "相机"),
  photos: say("Photos", "照片"),
  videos: say("Videos", "视频"),
  storage: say("Files", "文件"),
  contacts: say("Contacts", "通讯录"),
})

const states = (): Record<PermissionState, string> => ({
  granted: say("granted", "允许"),
  denied: say("denied", "每次询问"),
  blocked: say("blocked", "禁止"),
})

export function createPermissions(phone: () => PhoneState): Permissions {
  // Kept only in this page's memory, so a reload forgets a first refusal.
  const refused = new Set<PermissionName>()
  // Spreads the permissions as they stand at the call, so the others keep their values.
  const change = (name: PermissionName, state: PermissionState) =>
    call("changeState", { permissions: { ...phone().permissions, [name]: state } })

  return {
    get systemRelease() {
      return phone().systemRelease
    },
    async state(name) {
      return phone().permissions[name]
    },
    async request(name) {
      // Only "denied" leads to a question: "granted" gives true and "blocked" gives false at once.
      if (phone().permissions[name] !== "denied") return phone().permissions[name] === "granted"
      const buttons = { allow: say("Allow", "允许"), refuse: say("Don't allow", "不允许") }
      // Dismissing the dialog gives null, which counts as a refusal below. The first refusal
      // leaves the state at "denied", so the next request asks again; the second sets "blocked".
      const answer = await showSystemDialog(questions[name](), buttons)
      if (answer === "allow") await change(name, "granted")
      // Phones stop asking after the second refusal.
      else if (refused.has(name)) await change(name, "blocked")
      else refused.add(name)
      return answer === "allow"
    },
    async openSettings() {
      // Not awaited: the promise resolves while the dialog is still open.
      void showSystemDialog(
        say("Permissions of Tessaly", "Tessaly的权限"),
        { done: say("Done", "完成") },
        permissionRows(phone, change).rows,
      )
    },
  }
}

/** One choice for each permission, in the phone's settings and in the panel beside it. */
export function permissionRows(
  phone: () => PhoneState,
  change: (name: PermissionName, state: PermissionState) => unknown,
) {
  const choices = Object.entries(names()).map(([key, text]) => {
    const name = key as PermissionName
    // Adds the name to what select returns, so that show can find the state belonging to each row.
    return { name, ...select(text, states(), (state) => change(name, state)) }
  })
  // Reads the state anew but doesn't watch it; whoever keeps the rows must call this after a
  // change.
  const show = () => {
    for (const choice of choices) choice.show(phone().permissions[choice.name])
  }
  show()
  return { rows: choices.map(({ row }) => row), show }
}
