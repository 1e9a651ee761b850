import type { PhoneFolder, StoredFile } from "../../phone/contract.ts"

type OnPhone = Pick<StoredFile, "folder" | "name">

/** A name that the NAS gave, as one that leads nowhere else on a phone. */
export const nameOnPhone = (name: string) => name.replace(/[/\\:\0]/g, "_").replace(/^\.{0,2}$/, "_")

/** How histories name a file of the phone, and back again. */
export const pathOnPhone = ({ folder, name }: OnPhone) => `/${folder}/${name}`

export function fileOnPhone(path: string): OnPhone {
  const [, folder, ...names] = path.split("/")
  return { folder: folder as PhoneFolder, name: names.join("/") }
}
