import { readFileSync } from "node:fs"

/** Three digits, and never "2.43e+3". */
const short = (value: number) => Number(value.toPrecision(3))

/** One line of the report: how the app does beside a plain tool, both measured in this run. */
export function compare(what: string, app: number, unit: "ms" | "MB/s" | "files/s", tool: string, plain: number) {
  const factor = unit === "ms" ? app / plain : plain / app
  const [ours, theirs] = [app, plain].map((value) => `${short(value)} ${unit}`)
  console.log(`  ${what.padEnd(44)} ${ours!.padStart(14)}   ${tool}: ${theirs}   ${factor.toFixed(2)} times its time`)
}

/** Something that has a size and no rival. */
export function tell(what: string, value: number, unit: string) {
  console.log(`  ${what.padEnd(44)} ${`${short(value)} ${unit}`.padStart(14)}`)
}

const middle = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!

/** The middle one of several runs, so that a single hiccup counts for nothing. */
export async function median(times: number, measure: () => Promise<number>) {
  const values: number[] = []
  for (let run = 0; run < times; run++) values.push(await measure())
  return middle(values)
}

/** The same for two that take turns, so that what else the machine does meets both alike. */
export async function medians(times: number, ours: () => Promise<number>, theirs: () => Promise<number>) {
  const values = { ours: [] as number[], theirs: [] as number[] }
  for (let run = 0; run < times; run++) {
    values.theirs.push(await theirs())
    values.ours.push(await ours())
  }
  return [middle(values.ours), middle(values.theirs)] as const
}

export async function timed(act: () => Promise<unknown>) {
  const start = performance.now()
  await act()
  return performance.now() - start
}

/** Megabytes that a process has now ("VmRSS") or had at most ("VmHWM"), as Linux counts them. */
export function memoryOf(processId: number, kind: "VmRSS" | "VmHWM") {
  const status = readFileSync(`/proc/${processId}/status`, "utf8")
  return Number(new RegExp(`${kind}:\\s+(\\d+)`).exec(status)![1]) / 1024
}
