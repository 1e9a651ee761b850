import type { MouseEvent } from "react"

/** Milliseconds within which two taps are one wish. */
const quick = 350
let last = { at: -quick, name: "" }

/**
 * Of two quick taps on one place, the second is meant for what stood there at the first: a folder, a sheet or a button
 * that has just come to stand there takes no notice.
 */
export function ignoreStrayTap(event: MouseEvent) {
  const name = nameOf(event.target as Element)
  const isStray = event.detail > 1 && event.timeStamp - last.at < quick && name !== last.name
  last = { at: event.timeStamp, name: isStray ? last.name : name }
  if (!isStray) return
  event.preventDefault()
  event.stopPropagation()
}

function nameOf(place: Element) {
  const control = place.closest("label") ?? place.closest("button, a, input")
  return control?.getAttribute("aria-label") ?? control?.textContent ?? ""
}
