import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs"
import { dirname } from "node:path"

/** Replaces a file in one step, so that a killed process never leaves half of it. */
export function writeWhole(file: string, content: string | Uint8Array) {
  const fresh = `${file}.new`
  writeFileSync(fresh, content, { mode: 0o600 })
  renameSync(fresh, file)
}

/** A value kept in a JSON file. */
export class Store<Value> {
  value: Value

  constructor(
    private readonly file: string,
    initial: () => Value,
  ) {
    mkdirSync(dirname(file), { recursive: true })
    const isThere = existsSync(file)
    this.value = isThere ? (JSON.parse(readFileSync(file, "utf8")) as Value) : initial()
    // The first value may hold times and random ids, which later starts must find again.
    if (!isThere) this.save()
  }

  save() {
    writeWhole(this.file, JSON.stringify(this.value))
  }

  set(value: Value) {
    this.value = value
    this.save()
  }

  /** Changes the value and stores it. */
  change(edit: (value: Value) => void) {
    edit(this.value)
    this.save()
  }
}
