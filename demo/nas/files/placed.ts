/*
 * Reports which disk folders the spaces of a pool occupy, opens homes on a pool and removes a pool
 * with what it holds. All of it picks spaces by pool number from the one list that the Nas object
 * keeps.
 */
import type { PlacedFiles, PlacedFolder } from "../machine/seam.ts"
import type { Nas } from "../nas.ts"

/** Tells the machine what lies on its pools. */
export class Placed implements PlacedFiles {
  constructor(private readonly nas: Nas) {}

  private spacesOn(pool: number) {
    return this.nas.spaces.all().filter((space) => space.pool === pool)
  }

  foldersOn(pool: number): PlacedFolder[] {
    return this.spacesOn(pool).flatMap(({ name, kind, recycle }) => [
      { folder: this.nas.spaces.diskOf(name), shared: kind === "shared" },
      ...(recycle ? [{ folder: this.nas.recycle.folderOf(name), shared: false }] : []),
    ])
  }

  createHomes(pool: number) {
    return this.nas.spaces.openHomes(pool)
  }

  async dropPool(pool: number) {
    // Read before the records change: once they are gone, the names that clear needs could no
    // longer be found by pool.
    const gone = this.spacesOn(pool)
    this.nas.spaces.store.change((state) => {
      if (state.homesPool === pool) delete state.homesPool
      if (state.albumsPool === pool) delete state.albumsPool
      if (state.team?.pool === pool) delete state.team
      for (const [user, folder] of Object.entries(state.privateFolders))
        if (folder.pool === pool) delete state.privateFolders[user]
    })
    for (const { name } of gone) await this.nas.clear(name)
  }
}
