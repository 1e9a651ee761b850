/** Picked files come from the page to its host in slices. Each has one of these in a header. */
export interface SliceTicket {
  page: string
  transfer: string
  /** Where the file goes. */
  url: string
  headers?: Record<string, string>
  name: string
  size: number
  /** Where in the file the slice begins. */
  start: number
}

export const sliceHeader = "x-phone-slice"

/** The status by which the host asks for more. */
export const goOn = 100
