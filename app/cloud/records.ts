/** The cloud's wire records. Lists come whole; times are seconds since 1970. */

export interface CloudReply<Data = unknown> {
  code: number
  message: string
  data: Data
}

export const CloudCode = { success: 200, tokenRefused: 1001, wrongPassword: 2004 } as const

/** All but the serial may be unknown to the cloud. */
export interface CloudDevice {
  deviceSerial: string
  deviceName: string | null
  deviceModel: string | null
  deviceVersion: string | null
  /** 1 online, 0 offline. */
  status: number | null
  /** 0 own, 2 shared with the account. */
  isShared: number
}

export interface DeviceShare {
  shareId: string
  /** Only 1 counts: in force. */
  shareType: number
  deviceSerial: string
  shareTo: string
  description: string
  startTime: number
  endTime: number
}

export interface CloudAccount {
  userName: string
  phone: string
}

/** What the relay needs to reach one NAS. */
export interface ConnectionData {
  deviceUserName: string
  deviceSerial: string
  stunServer: string
  publicIp: string
  natPorts: string
  connectMode: number
  tunnelExtendParam?: {
    p2pVersion?: string
    deviceNatType?: number
    timeToLive?: number
    scanSymmetric?: number
    scanPortrestricted?: number
  }
}
