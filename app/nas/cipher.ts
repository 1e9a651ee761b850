import { phone } from "../phone.ts"

/** The form in which passwords travel to a NAS. Equal passwords give equal texts. */
export async function encryptPassword(password: string): Promise<string> {
  const { nasCipherKey, nasCipherVector } = phone.app.configuration
  const bytes = (text: string) => new TextEncoder().encode(text)
  const key = await crypto.subtle.importKey("raw", bytes(nasCipherKey), "AES-CBC", false, ["encrypt"])
  const cipher = await crypto.subtle.encrypt({ name: "AES-CBC", iv: bytes(nasCipherVector) }, key, bytes(password))
  return btoa(String.fromCharCode(...new Uint8Array(cipher)))
}
