import type { Entry } from "./Entry.ts"

export type SortKey = "name" | "time" | "size"

/**
 * The entries of a folder in each order, files and folders together. By name means by the code units of the name:
 * capitals before small letters, Chinese last. What has no size comes first in both directions.
 */
export class SortedEntries {
  private sortedByName: readonly Entry[] | undefined

  constructor(private readonly entries: readonly Entry[]) {}

  by(key: SortKey, ascending: boolean): readonly Entry[] {
    if (key === "name") return ascending ? this.byName : this.byName.toReversed()
    const direction = ascending ? 1 : -1
    // The sort is stable, so that equals stand by name.
    return this.byName.toSorted(
      key === "time"
        ? (one, other) => direction * (one.modified - other.modified)
        : (one, other) =>
            one.size && other.size
              ? direction * (one.size - other.size)
              : Number(one.size > 0) - Number(other.size > 0),
    )
  }

  private get byName() {
    return (this.sortedByName ??= this.entries.toSorted(
      (one, other) => order(one.name, other.name) || order(one.folder, other.folder),
    ))
  }
}

const order = (one: string, other: string) => (one < other ? -1 : one > other ? 1 : 0)
