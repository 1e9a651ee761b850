import type { PermissionName, Permissions } from "../contract.ts"
import type { PermissionState, PhoneState } from "../host/state.ts"
import { showSystemDialog } from "./dialogs.ts"
import { call } from "./link.ts"

const purposes: Record<PermissionName, string> = {
  camera: "take pictures and record video",
  photos: "access your photos",
  videos: "access your videos",
  storage: "access the files on this phone",
  contacts: "access your contacts",
}

const names: Record<PermissionName, string> = {
  camera: "Camera",
  photos: "Photos",
  videos: "Videos",
  storage: "Files",
  contacts: "Contacts",
}

export function createPermissions(phone: () => PhoneState): Permissions {
  const refused = new Set<PermissionName>()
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
      if (phone().permissions[name] !== "denied") return phone().permissions[name] === "granted"
      const answer = await showSystemDialog(`Allow Tessaly to ${purposes[name]}?`, ["Allow", "Don't allow"])
      if (answer === "Allow") await change(name, "granted")
      // Phones stop asking after the second refusal.
      else if (refused.has(name)) await change(name, "blocked")
      else refused.add(name)
      return answer === "Allow"
    },
    async openSettings() {
      void showSystemDialog("Permissions of Tessaly", ["Done"], permissionRows(phone, change).rows)
    },
  }
}

/** One choice for each permission, in the phone's settings and in the panel beside it. */
export function permissionRows(
  phone: () => PhoneState,
  change: (name: PermissionName, state: PermissionState) => unknown,
) {
  const selects = Object.entries(names).map(([key, text]) => {
    const name = key as PermissionName
    const select = document.createElement("select")
    select.ariaLabel = text
    for (const state of ["granted", "denied", "blocked"]) select.append(new Option(state, state))
    select.addEventListener("change", () => change(name, select.value as PermissionState))
    const row = document.createElement("label")
    row.append(text, select)
    return { name, select, row }
  })
  const show = () => {
    for (const { name, select } of selects) select.value = phone().permissions[name]
  }
  show()
  return { rows: selects.map(({ row }) => row), show }
}
