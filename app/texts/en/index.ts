import { alarms } from "./alarms.ts"
import { legal } from "./legal.ts"
import { results } from "./results.ts"
import { words } from "./words.ts"

export const en = { ...words, ...results, ...alarms, ...legal }
export type Texts = typeof en
