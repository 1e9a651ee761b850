import type { Datagram } from "../../phone/contract.ts"
import { sleep } from "../clock.ts"
import { phone } from "../phone.ts"

/** A NAS found on the local network. */
export interface FoundDevice {
  name: string
  /** Its register code. */
  code: string
  ip: string
  port: string
}

const probePort = 3702
const ownPort = 3705
const codeLength = 25
const scope = "onvif://www.onvif.org/"

/** Calls into the local network and collects who answers within three seconds. The signal ends it at once. */
export async function discover(signal?: AbortSignal): Promise<FoundDevice[]> {
  const id = crypto.randomUUID()
  const found: FoundDevice[] = []
  const socket = await phone.udp.bind(ownPort, (datagram) => {
    const device = readReply(datagram, id, found.length)
    if (device && !found.some((one) => one.code === device.code)) found.push(device)
  })
  try {
    const call = { host: "255.255.255.255", port: probePort, data: toBase64(probeMessage(id)) }
    await socket.send(call)
    await sleep(1500, signal)
    await socket.send(call)
    await sleep(1500, signal)
  } finally {
    socket.close()
  }
  return found
}

const toBase64 = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)))

const namespaces = {
  "SOAP-ENV": "http://www.w3.org/2003/05/soap-envelope",
  "SOAP-ENC": "http://www.w3.org/2003/05/soap-encoding",
  xsi: "http://www.w3.org/2001/XMLSchema-instance",
  xsd: "http://www.w3.org/2001/XMLSchema",
  xop: "http://www.w3.org/2004/08/xop/include",
  wsa: "http://schemas.xmlsoap.org/ws/2004/08/addressing",
  tns: "http://schemas.xmlsoap.org/ws/2005/04/discovery",
  dn: "http://www.onvif.org/ver10/network/wsdl",
  wsa5: "http://www.w3.org/2005/08/addressing",
}

/** One line, since a NAS reads it as plain text. */
function probeMessage(id: string) {
  const declared = Object.entries(namespaces).map(([name, address]) => ` xmlns:${name}="${address}"`)
  return [
    `<?xml version="1.0" encoding="UTF-8"?> <SOAP-ENV:Envelope${declared.join("")}>`,
    `<SOAP-ENV:Header><wsa:MessageID>urn:uuid:${id}</wsa:MessageID>`,
    `<wsa:To SOAP-ENV:mustUnderstand="true">urn:schemas-xmlsoap-org:ws:2005:04:discovery</wsa:To>`,
    `<wsa:Action SOAP-ENV:mustUnderstand="true">${namespaces.tns}/Probe</wsa:Action></SOAP-ENV:Header>`,
    `<SOAP-ENV:Body><tns:ParlenProbe><tns:Types>dn:NetworkVideoTransmitter</tns:Types></tns:ParlenProbe></SOAP-ENV:Body>`,
    `</SOAP-ENV:Envelope>`,
  ].join("")
}

/** Reads an answer to the call with this id; undefined when it is something else. */
export function readReply({ host, data }: Datagram, id: string, foundSoFar: number): FoundDevice | undefined {
  // One character for each byte: only the name has to be readable.
  const reply = atob(data).trim()
  if (!reply.includes("<tns:XAddrs>") || !reply.includes("</tns:XAddrs>")) return undefined
  if (between(reply, "<wsa:RelatesTo>urn:uuid:", "</wsa:RelatesTo>") !== id) return undefined
  const types = reply.slice(reply.lastIndexOf(`${scope}type/`))
  if (between(types, `${scope}type/`, ` ${scope}hardware`) !== "QV") return undefined
  // Two blanks stand before the serial: so the NAS writes it.
  const code = between(reply, `${scope}ActiveCode/`, `  ${scope}serial/`)
  if (code?.length !== codeLength) return undefined
  const name = decode(between(reply, `${scope}host/`, ` ${scope}manufacturer/`) ?? `NAS${foundSoFar + 1}`)
  return name === undefined ? undefined : { name, code, ip: host, port: "80" }
}

function decode(binary: string) {
  try {
    const bytes = Uint8Array.from(binary, (character) => character.charCodeAt(0))
    return new TextDecoder("utf-8", { fatal: true }).decode(bytes)
  } catch {
    return undefined
  }
}

function between(text: string, start: string, end: string) {
  const from = text.indexOf(start)
  const to = text.indexOf(end, from)
  return from < 0 || to < 0 ? undefined : text.slice(from + start.length, to)
}
