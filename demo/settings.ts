/*
 * Turns one table into the demo's settings and refuses some values that it could not run with. A
 * value from the caller wins over the environment, and that over the table's default. Both ways in
 * end in checked, which also makes the folder absolute. The type DemoSettings and the help text
 * come from the same table, so a new row reaches them without further work.
 */
import { resolve } from "node:path"

/** Every setting of the demo: its environment variable, its default, what it is for. */
export const settingsTable = {
  folder: ["DEMO_FOLDER", ".data/demo", "where the demo keeps its state and files"],
  port: ["DEMO_PORT", 18080, "first of the demo's ports on 127.0.0.1; 0 takes any free ones"],
  timeScale: ["DEMO_TIME_SCALE", 4, "waits that last minutes on a real device are divided by this"],

  nasCipherKey: ["TESSALY_NAS_CIPHER_KEY", "Haldor.Key.2026*", "16 characters, shared by app and NAS"],
  nasCipherVector: ["TESSALY_NAS_CIPHER_VECTOR", "Haldor.Iv_.2026*", "16 characters, shared by app and NAS"],
  nasPassword: ["DEMO_NAS_PASSWORD", "Haldor.2026", "of the NAS users admin, amy, ben and dora"],
  weakNasPassword: ["DEMO_WEAK_PASSWORD", "Haldor2026", "of the NAS user carl, who has to choose a better one"],
  privatePassword: ["DEMO_PRIVATE_PASSWORD", "20262026", "of admin's private space, up to 8 digits"],
  cloudPassword: ["DEMO_CLOUD_PASSWORD", "Cirrex2026", "of all cloud accounts"],

  cloudHost: ["TESSALY_CLOUD_HOST", "cloud.cirrex.example", "mainland accounts, messages, registration"],
  regionalHost: ["DEMO_REGIONAL_HOST", "eu.cirrex.example", "accounts of other countries"],
  internationalHost: ["TESSALY_INTERNATIONAL_HOST", "world.cirrex.example", "international login, browser pages"],
  webHost: ["TESSALY_WEB_HOST", "www.cirrex.example", "domain names"],
  storePage: [
    "TESSALY_STORE_PAGE",
    "https://www.cirrex.example/item?pid=2026&source=tessaly",
    "where updates are offered",
  ],
  filingPage: ["TESSALY_FILING_PAGE", "https://www.cirrex.example/filing", "look-up of the filing number"],

  connectModes: ["DEMO_CONNECT_MODES", "2,1,0", "how the relay reaches each NAS, 0 to 4"],
  tokenHours: ["DEMO_TOKEN_HOURS", 720, "how long a cloud sign-in lasts"],
  smsMinutes: ["DEMO_SMS_MINUTES", 5, "how long an SMS code is valid"],
  smsPerQuarter: ["DEMO_SMS_PER_QUARTER", 5, "codes that one phone gets in 15 minutes"],
  passwordTries: ["DEMO_PASSWORD_TRIES", 5, "wrong cloud passwords before an account is locked for 15 minutes"],

  firmware: ["DEMO_FIRMWARE", "10.15", "release of all NAS; older ones are 10.14, 8.19 and 8.4"],
  switches: ["DEMO_SWITCHES", "{}", "faults to start with, as below"],
  appVersion: ["DEMO_APP_VERSION", "1.0.0", "the newest app that the cloud offers"],
} as const satisfies Record<string, readonly [string, string | number, string]>

type Table = typeof settingsTable
/**
 * Defaults in the table have literal types such as 18080; this widens them to number or string.
 */
export type DemoSettings = { [Name in keyof Table]: Table[Name][1] extends number ? number : string }

export function readSettings(environment: Record<string, string | undefined> = process.env): DemoSettings {
  const entries = Object.entries(settingsTable).map(([name, [variable, initial]]) => {
    const text = environment[variable]
    // Empty text counts as not set. The text 0 does not, so DEMO_PORT=0 gives the number 0.
    if (!text) return [name, initial]
    const value = typeof initial === "number" ? Number(text) : text
    // Number.isNaN is false for text, so this stops numeric settings alone, such as DEMO_PORT=abc.
    if (Number.isNaN(value)) throw new Error(`${variable} must be a number, not "${text}"`)
    return [name, value]
  })
  return checked(Object.fromEntries(entries) as DemoSettings)
}

/** The settings with sound defaults for all that is not given. */
export function withDefaults(some: Partial<DemoSettings> = {}): DemoSettings {
  // Checked once more, because the values in some have not been through readSettings.
  return checked({ ...readSettings(), ...some })
}

function checked(settings: DemoSettings): DemoSettings {
  for (const name of ["nasCipherKey", "nasCipherVector"] as const) {
    // Counts bytes: a letter outside ASCII takes two or more in UTF-8, so 16 characters with one
    // of them are refused.
    if (Buffer.byteLength(settings[name]) !== 16) throw new Error(`${settingsTable[name][0]} must have 16 characters`)
  }
  // The negation refuses NaN along with 0 and negative numbers.
  if (!(settings.timeScale > 0)) throw new Error("DEMO_TIME_SCALE must be above 0")
  return { ...settings, folder: resolve(settings.folder) }
}

export function settingsHelp(): string {
  // 28 columns hold the longest name, TESSALY_INTERNATIONAL_HOST with 26 characters. The value in
  // brackets is the default, not the one in force.
  return Object.values(settingsTable)
    .map(([variable, initial, meaning]) => `${variable.padEnd(28)} ${meaning} (${initial})`)
    .join("\n")
}
