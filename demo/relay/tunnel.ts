import { connect, createServer, type AddressInfo, type Socket } from "node:net"

export interface Tunnel {
  port: number
  close(): void
}

/** Opens a port on 127.0.0.1 that passes every byte both ways between its callers and `target`. */
export async function openTunnel(target: { host: string; port: number }): Promise<Tunnel> {
  const callers = new Set<Socket>()
  const server = createServer({ allowHalfOpen: true, noDelay: true }, (caller) => {
    const nas = connect({ ...target, allowHalfOpen: true, noDelay: true })
    callers.add(caller)
    caller.on("close", () => callers.delete(caller))
    breakTogether(caller, nas)
    breakTogether(nas, caller)
    caller.pipe(nas).pipe(caller)
  })
  await new Promise<void>((resolve, reject) => {
    server.once("error", reject).listen(0, "127.0.0.1", resolve)
  })
  return {
    port: (server.address() as AddressInfo).port,
    close() {
      server.close()
      for (const caller of callers) caller.resetAndDestroy()
    },
  }
}

/** A side that ended well leaves the other the time to send what it still holds. A reset cannot be taken for the end of a file. */
function breakTogether(side: Socket, other: Socket) {
  side.on("error", () => {})
  side.on("close", () => {
    if (!side.readableEnded || !side.writableFinished) other.resetAndDestroy()
  })
}
