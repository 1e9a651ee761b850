import type { Action, ActionName, Adding, AddingName } from "../Action.ts"
import { collect } from "../favourites/collect.ts"
import { shortcut } from "../favourites/shortcut.ts"

/** Pages show only what has a function here. */
export const actions: Partial<Record<ActionName, Action>> = {
  collect,
  shortcut,
}

export const addings: Partial<Record<AddingName, Adding>> = {}
