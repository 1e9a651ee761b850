import { booklets } from "./booklets.ts"
import { letters } from "./letters.ts"
import { slides } from "./slides.ts"
import { small } from "./small.ts"
import { tables } from "./tables.ts"

export { booklets }

/** Files by name. Some hold pictures, so these must have been made before. */
export const documents: Record<string, () => Uint8Array | Promise<Uint8Array>> = {
  ...letters,
  ...tables,
  ...slides,
  ...small,
}
