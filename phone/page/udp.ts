/*
 * Passes datagrams to and from the host, where a bound socket lives; the page knows it by the
 * value that `bindSocket` returns.
 */
import type { Udp } from "../contract.ts"
import { call, on, pageId } from "./link.ts"

export function createUdp(): Udp {
  return {
    send: (datagram) => call("sendDatagram", datagram),
    async bind(port, onDatagram) {
      const socket = await call("bindSocket", pageId, port)
      // Datagrams of different sockets arrive as the same event, hence the comparison.
      const forget = on("datagram", (event) => event.socket === socket && onDatagram(event.datagram))
      return {
        send: (datagram) => call("sendFromSocket", socket, datagram),
        close() {
          forget()
          void call("closeSocket", socket)
        },
      }
    },
  }
}
