import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs"
import { dirname } from "node:path"

/** A value kept in a JSON file. `save` replaces the file in one step, so a killed process never leaves half of it. */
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
    const fresh = `${this.file}.new`
    writeFileSync(fresh, JSON.stringify(this.value), { mode: 0o600 })
    renameSync(fresh, this.file)
  }

  /** Changes the value and stores it. */
  change(edit: (value: Value) => void) {
    edit(this.value)
    this.save()
  }
}
