import type { Action, ActionName, Adding, AddingName } from "../Action.ts"
import { collect } from "../favourites/collect.ts"
import { shortcut } from "../favourites/shortcut.ts"
import { share } from "../sharing/share.ts"

/** Pages show only what has a function here. */
export const actions: Partial<Record<ActionName, Action>> = {
  collect,
  shortcut,
  share,
}

export const addings: Partial<Record<AddingName, Adding>> = {}
