/*
 * Builds the state in which a new demo cloud starts: four accounts, five devices, and shares
 * between them. The small helpers inside `firstCloudState` fill in what the entries have in
 * common. Ids, phone numbers and serials tie the records together, and tests count on these
 * owners, shares and their order.
 */
import { machines } from "../machines.ts"
import type { DemoSettings } from "../settings.ts"
import type { Account, CloudState, Device, Share } from "./state.ts"
import { md5, type Vault } from "./vault.ts"

/** Phone numbers of the demo. They belong to nobody; `free` is for a registration or a change of number. */
export const phones = {
  owner: "10000000001",
  friend: "10000000002",
  newcomer: "10000000003",
  abroad: "10000000004",
  free: "10000000005",
} as const

/** Address of a NAS that never answers, known by its domain name. */
export const sleepingAddress = "192.0.2.14"

const day = 86_400

export function firstCloudState(settings: DemoSettings, vault: Vault): CloudState {
  const { nas1: home, nas2: fresh, nas3: seaside } = machines
  // Seconds, as share times are kept, not the milliseconds of `Date.now()`.
  const now = Math.floor(Date.now() / 1000)

  // The id doubles as the key in `phones`. All accounts start with the same password, stored as
  // its sealed MD5 digest like that of a registered one.
  const account = (id: keyof typeof phones, userName: string, country = "86"): Account => ({
    id,
    country,
    phone: phones[id],
    userName,
    password: vault.seal(md5(settings.cloudPassword)),
    wrongPasswords: 0,
    lockedUntil: 0,
  })
  const device = (
    known: Pick<Device, "serial" | "registerCode" | "model" | "name">,
    owner: Account["id"] | null,
    online = false,
  ): Device => {
    // Picks single fields because a machine holds more than the cloud should store, such as
    // `seenAs`.
    const { serial, registerCode, model, name } = known
    return { serial, registerCode, model, name, version: "QV-M3701.8.20.1", online, owner }
  }
  // Each share runs 30 days and `days` says when it ends: 30 starts it now, while -7 starts it 37
  // days ago and ends it 7 days ago.
  const share = (serial: string, to: string, receiver: Account["id"], description: string, days = 30): Share => ({
    shareId: `${serial}-${receiver}`,
    deviceSerial: serial,
    receiver,
    shareTo: to,
    description,
    startTime: now + (days - 30) * day,
    endTime: now + days * day,
  })

  return {
    accounts: [
      account("owner", "Robin"),
      account("friend", "Freya"),
      account("newcomer", "Nils"),
      account("abroad", "Maude", "44"),
    ],
    devices: [
      device(home, "owner"),
      device(fresh, null),
      device(seaside, "friend"),
      device(
        { serial: "QV85424B0099", registerCode: "N4K8Q2W7ZC5M1T9X6R3B8H0JP", model: "QV854", name: "Attic" },
        "owner",
      ),
      device(
        { serial: "DC30025A0007", registerCode: "D7R1V5F9L2G6S3Y8A4E0U7NQK", model: "DC300", name: "Door camera" },
        "owner",
        true,
      ),
    ],
    shares: [
      share(home.serial, phones.friend, "friend", "Holiday pictures"),
      share(seaside.serial, phones.owner, "owner", ""),
      share(seaside.serial, `44${phones.abroad}`, "abroad", "Greetings to London"),
      share(home.serial, phones.newcomer, "newcomer", "Ended a week ago", -7),
    ],
    tokens: [],
    codes: {},
    proofs: [],
    domains: { [domainNames.home]: `${home.seenAs}:80`, [domainNames.sleeping]: `${sleepingAddress}:80` },
  }
}

/**
 * Used by `firstCloudState` above, which works because that runs only once this module has loaded.
 */
export const domainNames = { home: "haldor-home", sleeping: "haldor-attic" } as const
