// Runs all measurements, or those that are named: `npm run bench startUp`.
import { readdirSync } from "node:fs"

const others = ["main.ts", "report.ts"]
const all = readdirSync(import.meta.dirname)
  .filter((file) => file.endsWith(".ts") && !others.includes(file))
  .map((file) => file.slice(0, -3))
// What comes first is what the user meets first.
all.sort((a, b) => Number(b === "startUp") - Number(a === "startUp") || a.localeCompare(b))

const named = process.argv.slice(2)
const unknown = named.filter((name) => !all.includes(name))
if (unknown.length) throw new Error(`There is no "${unknown.join(", ")}", only ${all.join(", ")}.`)

for (const name of named.length ? named : all) {
  const { title, measure } = (await import(`./${name}.ts`)) as { title: string; measure(): Promise<void> }
  console.log(`\n${title}`)
  await measure()
}
process.exit()
