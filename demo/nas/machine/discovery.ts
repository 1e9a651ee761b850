/*
 * Builds the UDP listener that answers discovery probes with a SOAP ProbeMatches message. For each
 * packet it checks the state of the NAS, takes the message id out of the probe and fills a
 * template from the settings and the stored device. Opening and closing the listener is left to
 * the caller.
 */
import type { Nas } from "../nas.ts"
import { UdpEar } from "./udp.ts"
import { randomUUID } from "node:crypto"

/** Answers the probes of phones that look for a NAS in their network. */
export function discovery(nas: Nas) {
  return new UdpEar((packet, _, answer) => {
    // Looked at for each packet, so a NAS that goes off or silent stops answering without its port
    // being closed.
    if (nas.machine.power.state !== "on" || nas.switches.silent) return
    const probe = packet.toString("utf8")
    // Captures the bare id: `urn:uuid:abc`, `uuid:abc` and `abc` all give `abc`, since match()
    // writes the prefix itself.
    const id = /<wsa:MessageID>\s*(?:urn:)?(?:uuid:)?([^<\s]+)\s*<\/wsa:MessageID>/.exec(probe)?.[1]
    if (id && probe.includes("tns:ParlenProbe")) answer(match(nas, id))
  })
}

/** The app reads this as plain text: each blank counts, the two before `serial/` as well. */
function match(nas: Nas, probeId: string) {
  const { model, registerCode, serial, seenAs } = nas.settings
  const scope = "onvif://www.onvif.org"
  const scopes =
    `${scope}/type/QV ${scope}/hardware/${model} ${scope}/ActiveCode/${registerCode}  ${scope}/serial/${serial} ` +
    `${scope}/host/${nas.machine.device.name} ${scope}/manufacturer/Parlen`
  // The message id is new in each reply, while the endpoint address is the stored device id, by
  // which the NAS stays the same one from reply to reply.
  return (
    '<?xml version="1.0" encoding="UTF-8"?> <SOAP-ENV:Envelope' +
    ' xmlns:SOAP-ENV="http://www.w3.org/2003/05/soap-envelope"' +
    ' xmlns:wsa="http://schemas.xmlsoap.org/ws/2004/08/addressing"' +
    ' xmlns:tns="http://schemas.xmlsoap.org/ws/2005/04/discovery"' +
    ' xmlns:dn="http://www.onvif.org/ver10/network/wsdl"><SOAP-ENV:Header>' +
    `<wsa:MessageID>urn:uuid:${randomUUID()}</wsa:MessageID><wsa:RelatesTo>urn:uuid:${probeId}</wsa:RelatesTo>` +
    "<wsa:To>http://schemas.xmlsoap.org/ws/2004/08/addressing/role/anonymous</wsa:To>" +
    "<wsa:Action>http://schemas.xmlsoap.org/ws/2005/04/discovery/ProbeMatches</wsa:Action></SOAP-ENV:Header>" +
    "<SOAP-ENV:Body><tns:ProbeMatches><tns:ProbeMatch><wsa:EndpointReference>" +
    `<wsa:Address>urn:uuid:${nas.machine.device.id}</wsa:Address></wsa:EndpointReference>` +
    `<tns:Types>dn:NetworkVideoTransmitter</tns:Types><tns:Scopes>${scopes}</tns:Scopes>` +
    `<tns:XAddrs>http://${seenAs}:80/nas/v1</tns:XAddrs><tns:MetadataVersion>1</tns:MetadataVersion>` +
    "</tns:ProbeMatch></tns:ProbeMatches></SOAP-ENV:Body></SOAP-ENV:Envelope>"
  )
}
