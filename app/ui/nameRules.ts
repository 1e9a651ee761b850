import { S } from "../texts/S.ts"

/** What the NAS can store is counted in bytes: 3 for a character beyond Latin-1, 6 for an emoji. */
function nameWeight(name: string) {
  let weight = 0
  for (let at = 0; at < name.length; at++) weight += name.charCodeAt(at) > 0xff ? 3 : 1
  return weight
}

const hasBadEdge = (name: string) => name.trim().startsWith(".") || name.startsWith(" ") || name.endsWith(" ")

/** What is wrong with the name of a file or folder; undefined when nothing is. */
export function fileNameValidator(name: string) {
  if (!name) return S.cantempty
  if (/[/:'‘]/.test(name.trim())) return `${S.cantcontain}/:'`
  if (hasBadEdge(name)) return S.InnerThefirstendisnotSpace
  if (nameWeight(name) > 255) return S.filenameexceed255
}

/** The same for a shared folder, whose name also serves other computers. */
export function shareNameValidator(name: string) {
  if (!name.trim()) return S.cantempty
  if (hasBadEdge(name)) return S.ThefirstendisnotSpace
  if (/[!"#$%&'()*+,/:;<=>?@[\\\]^`{|}~]/.test(name)) return S.Specialsymbol
  if (nameWeight(name) > 63) return S.filenameexceed63
}

/** The same for a storage pool. */
export function poolNameValidator(name: string) {
  const mistake = shareNameValidator(name)
  return mistake === S.ThefirstendisnotSpace ? S.ThefirstendisnotSpace1 : mistake
}

/** The same for the prompt that reminds of a password; it may be empty. */
export function promptValidator(prompt: string) {
  if (/[&＆]/.test(prompt)) return S.AlertString
  if (nameWeight(prompt) > 64) return S.AlertLengthLimit
}
