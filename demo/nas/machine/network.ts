/*
 * Stores the settings of the network cards, the DNS servers and the gateways, and lets an
 * administrator change them. The first state is derived from the seed and from the address the
 * demo is seen at. The first card is special: it alone gets that address as the one in use, taken
 * from the settings on each read. Names of cards are checked inside the store's change, before
 * anything is altered.
 */
import type { NetworkInterface } from "../../../app/nas/records.ts"
import { needAdmin, type Routes } from "../call.ts"
import { int, text, wrong } from "../members.ts"
import type { Nas } from "../nas.ts"
import type { Store } from "../../store.ts"
import type { InterfaceSeed, MachineSeed } from "./seed.ts"
import { isIPv4 } from "node:net"

/** Without `ipv4_addr`, the address in use: that comes from the settings of the demo. */
type StoredInterface = Omit<NetworkInterface, "ipv4_addr">

interface State {
  interfaces: StoredInterface[]
  dnsServers: string[]
  /**
   * A card has at most one: setting a gateway drops the card's earlier entry.
   */
  gateways: { name: string; address: string }[]
}

/** Stored settings only: the demo goes on answering at its old address. */
export class Network {
  readonly store: Store<State>

  constructor(
    private readonly nas: Nas,
    seed: MachineSeed,
  ) {
    this.store = nas.store("network", () => firstState(seed.interfaces, nas.settings.seenAs))
  }

  interfaces(): NetworkInterface[] {
    const { seenAs } = this.nas.settings
    // The position decides, so the order of the stored cards must not change. The first card goes
    // on showing `seenAs` even after its `ip_addr` was set to something else.
    return this.store.value.interfaces.map((one, index) => ({ ...one, ipv4_addr: index === 0 ? seenAs : "" }))
  }

  /** Whether a wake-up packet for this address starts the NAS. */
  wakesFor(mac: string) {
    // An exact comparison: `mac` has to come in the same case and with the same separators as in
    // the seed.
    return this.store.value.interfaces.some((one) => one.mac_addr === mac && one.status === 1)
  }
}

function firstState(interfaces: InterfaceSeed[], seenAs: string): State {
  // Puts 1 in place of the last number, so a.b.c.20 gives a.b.c.1 as router and DNS server.
  const router = seenAs.replace(/\d+$/, "1")
  // Only the first card starts with a fixed address; the others start on "auto" with empty fields.
  // The seed must hold at least one card, since the gateway takes its name.
  return {
    interfaces: interfaces.map(({ name, mac, connected, wakes }, index) => ({
      netinterface_name: name,
      isconnection: connected ? 1 : 0,
      mac_addr: mac,
      status: wakes ? 1 : 0,
      ip_addr: index === 0 ? seenAs : "",
      netmask: index === 0 ? "255.255.255.0" : "",
      mtu: 1500,
      ip: "ipv4",
      model: index === 0 ? "manual" : "auto",
    })),
    dnsServers: [router],
    gateways: [{ name: interfaces[0]!.name, address: router }],
  }
}

export const networkRoutes: Routes = {
  "GET /network/interface": ({ nas }) => {
    const interfaces = nas.machine.network.interfaces()
    return { effect_count: interfaces.length, netinterface_list: interfaces }
  },

  "PUT /network/interface": (call) => {
    needAdmin(call)
    const { body } = call
    const name = text(body, "network_name")
    const model = text(body, "model")
    if (model !== "auto" && model !== "manual") throw wrong("model")
    const manual = model === "manual"
    // Address and mask are checked in manual mode only; on "auto" they are stored as the text that
    // came. All members are read before the store is touched, so a bad one changes nothing.
    const given = {
      model,
      ip_addr: manual ? address(body, "ip_addr") : text(body, "ip_addr"),
      netmask: manual ? netmask(body) : text(body, "netmask"),
      mtu: int(body, "mtu", 68, 9000),
      ip: text(body, "ip"),
    }
    call.nas.machine.network.store.change(({ interfaces }) => {
      const changed = interfaces.find((one) => one.netinterface_name === name)
      if (!changed) throw wrong("network_name")
      // Overwrites just the members of `given`, so the card's name, `mac_addr`, `isconnection` and
      // `status` survive.
      Object.assign(changed, given)
    })
  },

  "GET /network/netaddr": ({ nas }) => {
    const servers = nas.machine.network.store.value.dnsServers
    return { effect_count: servers.length, dnsaddr_list: servers.map((dns_addr) => ({ dns_addr })) }
  },

  "POST /network/netaddr": (call) => {
    needAdmin(call)
    const server = address(call.body, "dns_addr")
    call.nas.machine.network.store.change((network) => {
      // A new server goes to the front; one already listed keeps its place, so asking twice
      // changes nothing.
      if (!network.dnsServers.includes(server)) network.dnsServers.unshift(server)
    })
  },

  "DELETE /network/netaddr": (call) => {
    needAdmin(call)
    const server = text(call.body, "dns_addr")
    call.nas.machine.network.store.change((network) => {
      // Removing a server that is not listed succeeds and leaves the others as they are.
      network.dnsServers = network.dnsServers.filter((one) => one !== server)
    })
  },

  "GET /network/gateway": ({ nas }) => {
    const { gateways } = nas.machine.network.store.value
    return {
      effect_count: gateways.length,
      gateway_list: gateways.map((one) => ({ ip: "ipv4", netinterface_name: one.name, gateway: one.address })),
    }
  },

  "POST /network/gateway": (call) => {
    needAdmin(call)
    const name = text(call.body, "ipv4_network_name")
    const gateway = address(call.body, "ipv4_gateway")
    call.nas.machine.network.store.change((network) => {
      if (!network.interfaces.some((one) => one.netinterface_name === name)) throw wrong("ipv4_network_name")
      network.gateways = [...network.gateways.filter((one) => one.name !== name), { name, address: gateway }]
    })
  },

  "GET /cloud/dev/vaddns": () => ({ ddns_type: 2, enable: 1 }),

  "GET /cloud/upnp": () => ({ enable: 1, map_ports: [{ in_port: 80, mapped: 1 }] }),
}

/**
 * The refusal names the member that was read, so callers can use this for fields of different
 * names.
 */
function address(body: Record<string, unknown>, member: string) {
  const value = text(body, member)
  if (!isIPv4(value)) throw wrong(member)
  return value
}

/** Ones, then zeros. */
function netmask(body: Record<string, unknown>) {
  const mask = address(body, "netmask")
  // Each part is padded to eight digits so that the bits line up. Unpadded, a last part of 1 after
  // three of 255 would look like an unbroken run of ones and pass.
  const bits = mask
    .split(".")
    .map((part) => Number(part).toString(2).padStart(8, "0"))
    .join("")
  // At least one leading one is needed, so a mask of zeros alone is refused.
  if (!/^1+0*$/.test(bits)) throw wrong("netmask")
  return mask
}
