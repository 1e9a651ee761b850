import type { ReactNode } from "react"
import type { Icon } from "../ui/icons.tsx"
import type { Tone } from "../ui/rows.tsx"
import type { Entry } from "./Entry.ts"
import type { SpaceSpec } from "./SpaceSpec.ts"

/** What can be done with ticked entries. Pages list names; `actions/index.ts` holds the functions. */
export type ActionName =
  | "download"
  /** Makes a share link. */
  | "share"
  | "delete"
  | "collect"
  | "rename"
  | "move"
  | "copy"
  /** "Set as shared": gives other users a right on a folder. */
  | "shareFolder"
  /** Who may use a shared folder. */
  | "sharingDetails"
  | "cancelSharing"
  | "shortcut"
  | "details"

/** An action of this room by its name, or one that another room has of its own. */
export type Offerable = ActionName | Action

export interface ActionContext {
  space: SpaceSpec
  /** At least one, in the order in which they were ticked. Each knows the folder that holds it. */
  entries: readonly Entry[]
  /** Ends the selecting; call it as soon as the entries are no longer needed on the screen. */
  done(): void
}

export interface Action {
  label(): string
  icon: Icon
  /** Drawn in the colour of what destroys. */
  danger?: boolean
  /** Whether it makes sense for these entries. Always, when absent. */
  appliesTo?(entries: readonly Entry[], space: SpaceSpec): boolean
  /** What a menu tells beside it. */
  value?(entries: readonly Entry[], space: SpaceSpec): ReactNode
  /** Whoever changes a folder calls `folderChanged` with its path, and every list of that folder loads again. */
  run(context: ActionContext): Promise<void>
}

/** What the "+" button offers. */
export type AddingName = "image" | "video" | "document" | "audio" | "anyFile" | "fromNas" | "folder" | "sharedFolder"

interface AddingContext {
  space: SpaceSpec
  /** Where to add. */
  folder: string
  /** Takes the sheet of the "+" button away; it stays while the user has picked nothing. */
  done(): void
}

export interface Adding {
  label(): string
  icon: Icon
  tone?: Tone
  run(context: AddingContext): Promise<void>
}
