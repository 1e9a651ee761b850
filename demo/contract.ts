import type { Configuration } from "../phone/contract.ts"

/**
 * What the demo offers to the phone layer, on one HTTP server of its own on 127.0.0.1.
 * Every request carries `Authorization: Bearer <token>`, random for each start.
 *
 *   GET  /network                        NetworkMap
 *   GET  /messages                       SMS messages as they are sent: one JSON object a line, never ending
 *   POST /relay/createClient             {values}            RelayReply
 *   POST /relay/tryConnectDevice         {streamHandle, mode} RelayReply
 *   POST /relay/deleteClient             {streamHandle}      RelayReply
 *   GET  /switches                       AllSwitches
 *   POST /switches                       a part of AllSwitches: changes just these
 */
export interface DemoLink {
  url: string
  token: string
}

export interface NetworkMap {
  /** Hosts that stay on this machine. A port that is not listed refuses the connection: nothing for such a host ever leaves the machine. */
  hosts: Record<string, Record<number, { host: string; port: number }>>
  /** Where a broadcast goes, by its port, and the address its answers seem to come from. */
  broadcast: Record<number, { host: string; port: number; seenAs: string }[]>
  configuration: Configuration
  /** The demo's NAS by name, and where the phone sees them. */
  devices: Record<"nas1" | "nas2" | "nas3", { name: string; address: string }>
  /** What a new user types. */
  signIn: {
    address: string
    port: number
    domainName: string
    user: string
    password: string
    cloudPhone: string
    cloudPassword: string
    /** Of the NAS that belongs to nobody yet. */
    registerCode: string
  }
}

export interface Sms {
  phone: string
  text: string
}

export interface AllSwitches {
  nas: Record<"nas1" | "nas2" | "nas3", NasSwitches>
  cloud: CloudSwitches
}

/** `switches.ts` tells what each one does. */
export interface NasSwitches {
  power: "on" | "off"
  silent: boolean
  firmware: string
  refuseLogout: boolean
  fullPool: boolean
  taskSeconds: number
  failTasks: boolean
  deviceStatus: 0 | 1 | 2 | 3
  delay: number
}

export interface CloudSwitches {
  refuseToken: boolean
  error500: boolean
  silent: boolean
  appVersion: string
}
