/*
 * Compares the permissions that the settings hold as true with what the phone reports now,
 * provided that the user was sent to the system settings and all three records exist.
 */
import type { PermissionName } from "../../phone/contract.ts"
import { phone } from "../phone.ts"

const recorded = {
  photoPermission: ["photos", "videos"],
  cameraPermission: ["camera"],
  contactsPermission: ["contacts"],
} satisfies Record<string, PermissionName[]>

/** True once after the user has come back from the phone's settings with a permission withdrawn. */
export async function checkIsReturn() {
  const { settings, permissions } = phone
  const keys = Object.keys(recorded) as (keyof typeof recorded)[]
  if (settings.get("leavePage") !== "systemAuthSet" || keys.some((key) => settings.get(key) === undefined)) return false
  for (const key of keys) {
    if (settings.get(key) !== true) continue
    // Android has separate permissions for photos and videos only from release 13; before that,
    // storage covers both.
    const names: PermissionName[] =
      key === "photoPermission" && permissions.systemRelease < 13 ? ["storage"] : recorded[key]
    const states = await Promise.all(names.map((name) => permissions.state(name)))
    // One lost name is enough: photos granted but videos denied counts as withdrawn.
    if (states.every((state) => state === "granted")) continue
    // With the mark and the records gone, the next call stops at the first check and gives false.
    for (const stored of ["leavePage", ...keys]) settings.remove(stored)
    return true
  }
  return false
}
