/*
 * Puts together the text that tells how to reach and enter the running demo. The ports are read
 * from the started machines and the cloud, so it can only be called once they listen. Two tables
 * list the addresses and the sign-ins, and the sticker of the free NAS comes last.
 */
import { phones } from "./cloud/demo-data.ts"
import { machines, nasIds } from "./machines.ts"
import type { Demo } from "./start.ts"
import { printSticker } from "./sticker.ts"

/** What is there and how to get in, for the terminal. */
export async function welcome({ nas, cloud, network, settings }: Demo): Promise<string> {
  const devices = nasIds.map((id) => {
    const { name, model, seenAs } = machines[id]
    return [`${name} (${model})`, `http://127.0.0.1:${nas[id].port}`, `the phone sees ${seenAs}`]
  })
  const { signIn } = network
  return [
    "The demo is running. Ctrl-C ends it.\n",
    table([...devices, ["Cirrex cloud", `http://127.0.0.1:${cloud.port}`, `the phone sees ${settings.cloudHost}`]]),
    "\nSign in with\n",
    table([
      ["NAS", `${signIn.address}, port ${signIn.port}`, `${signIn.user} / ${signIn.password}`],
      ["Domain name", signIn.domainName, `${signIn.user} / ${signIn.password}`],
      ["Cloud account", "86", `${signIn.cloudPhone} / ${signIn.cloudPassword}`],
      ["Account abroad", "44", `${phones.abroad} / ${signIn.cloudPassword}`],
    ]),
    `\n${await printSticker(settings.folder)}`,
  ].join("\n")
}

/**
 * Pads each column to its widest cell plus 3 spaces, so that a longest cell of 10 characters makes
 * a column of 13. All rows need the same number of cells, as the width is taken over every row.
 */
function table(rows: string[][]): string {
  const width = (column: number) => Math.max(...rows.map((row) => row[column]!.length))
  return rows
    .map((row) => `  ${row.map((cell, column) => cell.padEnd(width(column) + 3)).join("")}`.trimEnd())
    .join("\n")
}
