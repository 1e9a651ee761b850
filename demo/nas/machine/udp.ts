import { createSocket, type RemoteInfo, type Socket } from "node:dgram"

/** Hears packets on a port of this machine. */
export class UdpEar {
  private socket?: Socket

  constructor(private readonly hear: (packet: Buffer, from: RemoteInfo, answer: (text: string) => void) => void) {}

  get port(): number {
    return this.socket!.address().port
  }

  async open(port: number) {
    const socket = createSocket({ type: "udp4", reuseAddr: true })
    await new Promise<void>((resolve, reject) => {
      // Turns a failed bind, such as a port in use, into a rejected `open`.
      socket.once("error", reject)
      socket.bind(port, "127.0.0.1", resolve)
    })
    // An answer that can't be delivered is no matter.
    socket.removeAllListeners("error").on("error", () => {})
    socket.on("message", (packet, from) => {
      this.hear(packet, from, (text) => socket.send(text, from.port, from.address))
    })
    this.socket = socket
  }

  async close() {
    // Forgotten before the wait, so that a second `close` finds nothing to do.
    const socket = this.socket
    this.socket = undefined
    if (socket) await new Promise<void>((resolve) => socket.close(resolve))
  }
}
