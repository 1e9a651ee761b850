import { randomInt } from "node:crypto"
import type { Cloud } from "./cloud.ts"
import { Refused } from "./refused.ts"
import { hash, randomText } from "./vault.ts"

const minute = 60_000
const mostTries = 3

/** Sends a new code, which replaces the last one. */
export function sendCode(cloud: Cloud, phone: string) {
  const now = cloud.now()
  const { smsMinutes, smsPerQuarter } = cloud.settings
  const sent = (cloud.state.codes[phone]?.sent ?? []).filter((time) => time > now - 15 * minute)
  if (sent.length >= smsPerQuarter) throw new Refused("tooManyCodes")
  const code = String(randomInt(1_000_000)).padStart(6, "0")
  cloud.change((state) => {
    for (const [other, { ends, sent }] of Object.entries(state.codes)) {
      if (ends < now && sent.every((time) => time < now - 15 * minute)) delete state.codes[other]
    }
    const ends = now + smsMinutes * minute
    state.codes[phone] = { code: cloud.vault.seal(code), ends, wrongTries: 0, sent: [...sent, now] }
  })
  cloud.sendSms({ phone, text: `[Cirrex] Your verification code is ${code}. It is valid for ${smsMinutes} minutes.` })
}

/** Takes a right code and gives a proof that the phone is the caller's. */
export function checkCode(cloud: Cloud, phone: string, typed: string): string {
  const sms = cloud.state.codes[phone]
  if (!sms?.code || sms.ends < cloud.now()) throw new Refused("wrongCode")
  if (sms.wrongTries >= mostTries) throw new Refused("tooManyWrongCodes")
  if (cloud.vault.open(sms.code) !== typed) {
    cloud.change(() => sms.wrongTries++)
    throw new Refused(sms.wrongTries >= mostTries ? "tooManyWrongCodes" : "wrongCode")
  }
  const proof = randomText()
  cloud.change((state) => {
    delete sms.code
    state.proofs = state.proofs.filter((one) => one.ends > cloud.now())
    state.proofs.push({ hash: hash(proof), phone, ends: cloud.now() + 10 * minute })
  })
  return proof
}

/** Throws unless `proof` stands for this phone. What it returns uses the proof up: call it when all else has succeeded. */
export function checkProof(cloud: Cloud, phone: string, proof: string): () => void {
  const isThis = (one: { hash: string }) => one.hash === hash(proof)
  const known = cloud.state.proofs.find(isThis)
  if (known?.phone !== phone || known.ends < cloud.now()) throw new Refused("proofInvalid")
  return () => {
    cloud.state.proofs = cloud.state.proofs.filter((one) => !isThis(one))
  }
}
