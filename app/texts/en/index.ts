/*
 * Merges three tables into the English catalogue; for equal keys the later wins.
 */
import { alarms } from "./alarms.ts"
import { results } from "./results.ts"
import { words } from "./words.ts"

export const en = { ...words, ...results, ...alarms }
export type Texts = typeof en
