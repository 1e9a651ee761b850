import { startTestNas } from "../machine/testNas.ts"
import { placeAt } from "./paths.ts"
import { household } from "./testFiles.ts"

/** A NAS of its own process that changes what it keeps without a pause. A test kills it. */
const { nas, port, folder } = await startTestNas("nas1", 1, household)
nas.recycle.putBatch("Docs", [placeAt(nas, "/share/Docs/Inner")], Date.now() / 1000)
process.stdout.write(JSON.stringify({ port, folder, key: nas.sessions.open("amy").key }))

function change([from, to]: [string, string]) {
  nas.renames.rename(placeAt(nas, from), placeAt(nas, to))
  setImmediate(change, [to, from])
}
change(["/share/Docs", "/share/Papers"])
