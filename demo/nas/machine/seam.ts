/**
 * Between the machine and the files on it. Both sides know a pool by its id, since its name may change.
 */

/** What the files ask of the machine: `nas.machine.pools`. */
export interface Pools {
  pool(id: number): PoolPlace | undefined
  poolNamed(name: string): PoolPlace | undefined
  /** Free bytes now; 0 for an unknown, damaged or full pool. */
  free(poolId: number): Promise<number>
}

export interface PoolPlace {
  id: number
  name: string
  /** `PoolStatus`: nothing new can be laid on a damaged pool. */
  status: number
}

/** What the machine asks of the files: `nas.placed`. */
export interface PlacedFiles {
  /** Every folder on disk that lies on this pool: those of `/share`, and the recycle bins where these lie apart. */
  foldersOn(poolId: number): PlacedFolder[]
  /** The first pool came to be: all users get their home folders there. */
  createHomes(poolId: number): Promise<void> | void
  /** The pool goes, and with it the empty folders that are left on it. Never removes a file. */
  dropPool(poolId: number): Promise<void> | void
}

export interface PlacedFolder {
  /** Its real place on disk. */
  folder: string
  /** A shared folder keeps its pool from being deleted, even when empty. */
  shared: boolean
}

/** The HTTP side, as the power switch sees it. `close` ends all sessions, uploads and tasks before it returns. */
export interface Switchable {
  /** The HTTP port, the same after each `open`. */
  readonly port: number
  open(): Promise<void>
  close(): Promise<void>
}
