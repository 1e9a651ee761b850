/** The cloud's rule: 6 to 20 characters, mixed from at least two of digits, letters and others. */
export function isPassword(text: string) {
  return /^(?!\d+$)(?![a-zA-Z]+$)(?![^\da-zA-Z]+$).{6,20}$/.test(text)
}

/** A NAS asks for a letter, a digit and one of its four symbols. */
export function isWeakNasPassword(text: string) {
  return !(/[a-zA-Z]/.test(text) && /\d/.test(text) && /[&*._]/.test(text))
}

/** A number of mainland China. */
export function isMobileNumber(text: string) {
  return /^1[0-9]{10}$/.test(text)
}

/** No leading zeros: the phone would read 010 as 8. */
export function isIPv4(text: string) {
  return /^((25[0-5]|2[0-4]\d|1\d\d|[1-9]?\d)(\.(?!$)|$)){4}$/.test(text)
}

export function isIPv6(text: string) {
  return /^[\da-f:.]+$/i.test(text) && URL.canParse(`http://[${text}]`)
}

/** The name under which the cloud knows a NAS: one label, no dots. */
export function isDomainName(text: string) {
  return /^[a-zA-Z0-9-]+$/.test(text)
}

export function isPort(text: string) {
  return /^\d+$/.test(text) && Number(text) <= 65535
}

/** The part of a firmware version that tells what it can do: "8.20" of "QV-M3701.8.20.5". */
export function versionSub(version: string) {
  return /^[^.]+\.(.+)\.[^.]*$/.exec(version)?.[1] ?? "0"
}

/** Whether `candidate` reaches `minimum`. It does, too, when it only names the first parts of it. */
export function haveNewVersion(candidate: string, minimum: string) {
  const least = minimum.split(".").map(Number)
  const difference = candidate
    .split(".")
    .map((part, at) => Number(part) - (least[at] ?? 0))
    .find((one) => one !== 0)
  return difference === undefined || difference > 0
}

/** Whether the offered version of the app is newer. Only the first two numbers count; a text without them offers nothing. */
export function isNewerVersion(offered: string, own: string) {
  const [offer, mine] = [offered, own].map((version) => /^(\d+)\.(\d+)(?:\.|$)/.exec(version)?.slice(1).map(Number))
  if (!offer || !mine) return false
  return offer[0] === mine[0] ? offer[1]! > mine[1]! : offer[0]! > mine[0]!
}
