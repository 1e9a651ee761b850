import { language } from "../texts/language.ts"

const units = ["KB", "MB", "GB", "TB"]

function sizeText(bytes: number, shorten: (size: number) => number) {
  if (bytes < 1024) return `${bytes}B`
  let size = bytes / 1024
  let unit = 0
  for (; size >= 1024 && unit < units.length - 1; unit++) size /= 1024
  const number = shorten(size)
  return `${Number.isInteger(number) ? number.toFixed(1) : number}${units[unit]}`
}

/** Capacities and transfers: at most two decimals, the rest cut off, so that a disk never looks larger than it is. */
export const countFileSize = (bytes: number) =>
  sizeText(bytes, (size) => Number(String(size).replace(/(\.\d\d)\d+$/, "$1")))

/** The size of a file in its details: rounded to two decimals. */
export const formatSize = (bytes: number) => sizeText(bytes, (size) => Math.round(size * 100) / 100)

const two = (number: number) => String(number).padStart(2, "0")

/** 2024-03-05, in the phone's time zone as all of these; `seconds` since 1970. */
export function formatDay(seconds: number) {
  const date = new Date(seconds * 1000)
  return `${String(date.getFullYear()).padStart(4, "0")}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
}

/** 2024-03-05 14:07 */
export function formatMinute(seconds: number) {
  const date = new Date(seconds * 1000)
  return `${formatDay(seconds)} ${two(date.getHours())}:${two(date.getMinutes())}`
}

/** 2024-03-05 14:07:09 */
export function formatTime(seconds: number) {
  return `${formatMinute(seconds)}:${two(new Date(seconds * 1000).getSeconds())}`
}

/** March 5, 2024, or 2024年3月5日 */
export function formatLongDay(seconds: number) {
  return new Date(seconds * 1000).toLocaleDateString(language.tag, { dateStyle: "long" })
}

/** March 5, 2024 14:07, or 2024年3月5日 14:07 */
export const formatLongMinute = (seconds: number) => `${formatLongDay(seconds)} ${formatMinute(seconds).slice(-5)}`
