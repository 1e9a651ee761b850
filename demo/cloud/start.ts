/*
 * Builds the cloud, puts its HTTP server on the loopback address and hands back the port really
 * bound, so a caller may ask for port 0.
 */
import type { AddressInfo } from "node:net"
import { Cloud, type CloudParts } from "./cloud.ts"
import { cloudServer } from "./server.ts"

export interface RunningCloud {
  cloud: Cloud
  port: number
  close(): Promise<void>
}

export async function startCloud(port: number, parts: CloudParts): Promise<RunningCloud> {
  const cloud = new Cloud(parts)
  const server = cloudServer(cloud)
  await server.listen({ host: "127.0.0.1", port })
  return { cloud, port: (server.server.address() as AddressInfo).port, close: () => server.close() }
}
