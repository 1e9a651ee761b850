import { perSession } from "../nas/APIManger.ts"
import { phone } from "../phone.ts"

const folder = "private"

/** What came from the private space lies on the phone only as long as that is open. */
async function removePrivateCopies() {
  const copies = await phone.files.list("temporary")
  const gone = copies.filter(({ name }) => name.startsWith(`${folder}/`))
  await Promise.all(gone.map(({ name }) => phone.files.remove("temporary", name)))
}

/** The sub-folder of the temporary folder for such files. It is emptied when the session ends, too. */
export const privateCopies = perSession(({ ended }) => {
  ended.addEventListener("abort", () => void removePrivateCopies(), { once: true })
  return folder
})
