/** One line of the report: how the app does beside a plain tool, both measured in this run. */
export function compare(what: string, app: number, unit: "ms" | "MB/s" | "files/s", tool: string, plain: number) {
  const factor = unit === "ms" ? app / plain : plain / app
  const [ours, theirs] = [app, plain].map((value) => `${value.toPrecision(3)} ${unit}`)
  console.log(`  ${what.padEnd(44)} ${ours!.padStart(14)}   ${tool}: ${theirs}   ${factor.toFixed(2)} times its time`)
}

/** Something that has a size and no rival. */
export function tell(what: string, value: number, unit: string) {
  console.log(`  ${what.padEnd(44)} ${`${value.toPrecision(3)} ${unit}`.padStart(14)}`)
}

/** The middle one of several runs, so that a single hiccup counts for nothing. */
export async function median(times: number, measure: () => Promise<number>) {
  const values: number[] = []
  for (let run = 0; run < times; run++) values.push(await measure())
  return values.sort((a, b) => a - b)[times >> 1]!
}

export async function timed(act: () => Promise<unknown>) {
  const start = performance.now()
  await act()
  return performance.now() - start
}
