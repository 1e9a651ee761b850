/**
 * The register code in what a QR code says: the part after the first "?". A picture may hold the code alone.
 * Undefined when it is something else.
 */
export function readCode(text: string, mayBeAlone = false) {
  const code = text.includes("?") ? text.split("?")[1]! : mayBeAlone ? text : ""
  return code.length === 25 || /^[a-zA-Z0-9]+$/.test(code) ? code : undefined
}
