/*
 * Leads from a typed address to the sign-in page of a NAS, or to the offer to wake it. `mistakeIn`
 * stops bad input before any request. `find` then probes the address and, if nothing answers,
 * consults what `wake` remembers. Its result decides between the page and the question, and its
 * errors carry the words for the user.
 */
import { Failure, Refused, Told } from "../failures.ts"
import type { NasAddress } from "../nas/address.ts"
import { probe, resolveDomain } from "../nas/probe.ts"
import { busy } from "../session/busy.ts"
import { startNas } from "../session/startNas.ts"
import { wake } from "../session/wake.ts"
import { S } from "../texts/S.ts"
import { isDomainName, isIPv4, isIPv6, isPort } from "../ui/inputRules.ts"
import { navigator } from "../ui/navigator.ts"
import { confirm } from "../ui/overlays.tsx"
import { toast } from "../ui/toasts.ts"
import { AddressKind } from "./addressKind.ts"
import { realLoginPage } from "./realLoginPage.tsx"

interface TypedAddress {
  IPType: AddressKind
  address: string
  port: string
}

/**
 * The key `deviceName` tells the two cases apart; only a NAS that answered has it.
 */
type Found = { address: NasAddress; deviceName: string } | { address: NasAddress; isAsleep: true }

/** Looks for the NAS at the typed address. It answers: its user signs in. It sleeps: it can be woken. */
export async function openAddress(typed: TypedAddress) {
  const mistake = mistakeIn(typed)
  if (mistake) return toast(mistake)
  const found = await busy(() => find(typed))
  if (!found) return
  if ("deviceName" in found) await navigator.open(realLoginPage, found)
  else if (await confirm({ text: S.isTryAwake })) await startNas(found.address)
}

function mistakeIn({ IPType, address, port }: TypedAddress) {
  // Leaves before the port is looked at, as a domain name is typed without one.
  if (IPType === AddressKind.domain) return isDomainName(address) ? undefined : S.domainLimit
  if (!(IPType === AddressKind.ipv4 ? isIPv4(address) : isIPv6(address))) return S.IPLimit
  // Comes before `isPort`, so that an empty field gets its own message: "" leads to `portLimit`,
  // "65536" to `portHint`.
  if (!port) return S.portLimit
  return isPort(port) ? undefined : S.portHint
}

async function find({ IPType, address: typed, port }: TypedAddress): Promise<Found> {
  const isDomain = IPType === AddressKind.domain
  // Stands outside the `try`, so an unknown domain name ends the search at once.
  const address = isDomain ? await addressOf(typed) : { host: typed, port, domainName: "" }
  try {
    return { address, deviceName: (await probe(address)).dev_name }
  } catch (error) {
    // A refusal is an answer too, so that NAS is not asleep. Only a failure to get any answer goes
    // on to the search below.
    if (error instanceof Refused || !(error instanceof Failure)) throw error
  }
  const notThere = new Told(isDomain ? S.domainError : S.IPPorterror)
  // A NAS that answers at its usual port is awake: then the typed port is wrong.
  if (!isDomain && port !== "80" && (await answers({ host: typed, port: "80" }))) throw notThere
  const asleep = wake.read(address)
  // A remembered port 80 and a typed 8080 don't match, so no waking is offered. A domain name
  // comes without a typed port to compare.
  if (!asleep || (!isDomain && asleep.port !== port)) throw notThere
  return { address, isAsleep: true }
}

async function addressOf(domainName: string): Promise<NasAddress> {
  const resolved = await resolveDomain(domainName)
  if (resolved) return resolved
  // A name that can't be resolved may still belong to a NAS that was seen before; its last known
  // IP and port are used then.
  const known = wake.read({ host: "", domainName })
  if (!known?.ip) throw new Told(S.domainError)
  return { host: known.ip, port: known.port, domainName }
}

/**
 * Never rejects: a refusal counts as an answer, any other error as silence.
 */
function answers(address: Pick<NasAddress, "host" | "port">) {
  return probe(address).then(
    () => true,
    (error) => error instanceof Refused,
  )
}
