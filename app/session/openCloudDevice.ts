import { closeTunnel, openTunnel } from "../cloud/tunnel.ts"
import type { DeviceInfo } from "../nas/DeviceInfo.ts"
import type { NasSession } from "../nas/session.ts"
import { signInNas } from "./signInNas.ts"

/** Signs in to a device of the account through a new tunnel. The session in use goes on until the new one is entered. */
export async function openCloudDevice(device: DeviceInfo, user: string, password: string): Promise<NasSession> {
  const tunnel = await openTunnel(device.deviceSerial, password)
  const address = { host: "127.0.0.1", port: String(tunnel.port), domainName: "" }
  try {
    return await signInNas({ address, user, password, device, tunnel })
  } catch (error) {
    await closeTunnel(tunnel)
    throw error
  }
}
