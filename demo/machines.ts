import type { NasSettings } from "./nas/nas.ts"

/** What is fixed about the three demo NAS. The phone sees them at addresses that no real device can have. */
export const machines = {
  nas1: {
    model: "QV858",
    name: "Hearth",
    serial: "QV85826A0001",
    registerCode: "H3ARTH7K2M9QX4W8ZC5B1T6RN",
    seenAs: "192.0.2.11",
  },
  nas2: {
    model: "QV854",
    name: "Birch",
    serial: "QV85426A0002",
    registerCode: "B1RCH5V8N3JY6P2D9SG4L7FQU",
    seenAs: "192.0.2.12",
  },
  nas3: {
    model: "QV854",
    name: "Harbour",
    serial: "QV85426A0003",
    registerCode: "HARB0UR4E9K1X7W3M6TZ2C8QN",
    seenAs: "192.0.2.13",
  },
} as const satisfies Record<string, Pick<NasSettings, "model" | "name" | "serial" | "registerCode" | "seenAs">>

export type NasId = keyof typeof machines
export const nasIds = Object.keys(machines) as NasId[]
