import { startTestNas } from "../machine/testNas.ts"
import { household } from "./testFiles.ts"

/** A NAS of its own process that changes its stored state without a pause. A test kills it. */
const { nas, port, folder } = await startTestNas("nas1", 1, household)
process.stdout.write(JSON.stringify({ port, folder, key: nas.sessions.open("amy").key }))

function change() {
  nas.favourites.add("amy", "/share/amy/Photos", 0)
  setImmediate(change)
}
change()
