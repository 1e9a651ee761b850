/*
 * Ties the panel's controls to the state that the host keeps. A choice sends just the changed part
 * to the host, and each "state" event sets the controls and the connection sign. The page keeps
 * only the latest state, for the permission rows to read.
 */
import type { ConnectionKind } from "../contract.ts"
import type { PhoneState } from "../host/state.ts"
import { call, on } from "../page/link.ts"
import { permissionRows } from "../page/permissions.ts"
import type { Screen } from "./screen.ts"
import { select } from "../page/widgets.ts"

const connections: Record<ConnectionKind, string> = {
  wifi: "Wi-Fi",
  mobile: "Mobile data",
  ethernet: "Ethernet",
  vpn: "VPN",
  bluetooth: "Bluetooth",
  other: "Other",
  none: "No connection",
}

/**
 * Kinds without a drawing here show their name instead: a VPN appears as "VPN".
 */
const signs: Partial<Record<ConnectionKind, string>> = {
  wifi: `<svg viewBox="0 0 20 15" width="18" height="14" fill="none" stroke="currentColor" stroke-width="2.2" stroke-linecap="round"><path d="M1.5 5.5a12 12 0 0 1 17 0M4.8 9a7.4 7.4 0 0 1 10.4 0"/><circle cx="10" cy="12.6" r="1" fill="currentColor"/></svg>`,
  mobile: `<svg viewBox="0 0 18 12" width="18" height="12" fill="currentColor"><rect y="8" width="3" height="4" rx="1"/><rect x="5" y="5.5" width="3" height="6.5" rx="1"/><rect x="10" y="3" width="3" height="9" rx="1"/><rect x="15" width="3" height="12" rx="1"/></svg>`,
}

const languages = {
  "": "The browser's",
  "en-US": "English",
  "zh-Hans-CN": "简体中文",
  "zh-Hant-TW": "繁體中文",
  "de-DE": "Deutsch",
}
/**
 * Object keys are strings, so a choice of "14" is sent as the number 14 and turned back into a
 * string for `show`. Keys like these are listed in ascending order, however they are written here.
 */
const releases = { "10": "10", "12": "12", "13": "13", "14": "14", "15": "15" }

export function showPhoneControls(screen: Screen) {
  let phone: PhoneState | undefined
  const change = (part: Partial<PhoneState>) => call("changeState", part)

  const connection = select("Connection", connections, (kind) => change({ connection: kind }))
  // The app restarts only once the host has taken the new language; if that call fails, it doesn't
  // restart.
  const language = select("Language", languages, async (tag) => {
    await change({ language: tag })
    screen.restart()
  })
  const release = select("System release", releases, (number) => change({ systemRelease: Number(number) }))
  document.querySelector("#phone-controls")!.append(connection.row, language.row, release.row)
  document.querySelector("#back")!.addEventListener("click", () => screen.back())

  const sign = document.querySelector("#connection-sign")!
  let permissions: ReturnType<typeof permissionRows> | undefined
  on("state", ({ state }) => {
    phone = state
    connection.show(state.connection)
    language.show(state.language as keyof typeof languages)
    release.show(String(state.systemRelease) as keyof typeof releases)
    // The drawings are markup, which `textContent` would show as source text.
    sign.innerHTML = signs[state.connection] ?? connections[state.connection]
    sign.ariaLabel = connections[state.connection]
    // The rows need a state to read, so they are built at the first event and only refreshed
    // later. They get a function rather than the state itself, to see the latest one. A changed
    // permission is sent with all the others, copied from that state.
    if (!permissions) {
      permissions = permissionRows(
        () => phone!,
        (name, value) => change({ permissions: { ...phone!.permissions, [name]: value } }),
      )
      document.querySelector("#permissions")!.append(...permissions.rows)
    }
    permissions.show()
  })
}
