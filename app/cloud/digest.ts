import { md5 } from "@noble/hashes/legacy.js"
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js"

/** The form in which the cloud and the relay take a password: lower-case hexadecimal MD5. */
export function digest(text: string) {
  return bytesToHex(md5(utf8ToBytes(text)))
}

/** What a sign-in sends instead of the password (rule 1 of the cloud). */
export function signInDigest(password: string) {
  const first = digest(password)
  return digest(first + first.slice(0, 8))
}
