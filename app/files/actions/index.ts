import type { Action, ActionName, Adding, AddingName } from "../Action.ts"

/** Pages show only what has a function here. */
export const actions: Partial<Record<ActionName, Action>> = {}

export const addings: Partial<Record<AddingName, Adding>> = {}
