import type { Texts } from "../en/index.ts"
import { alarms } from "./alarms.ts"
import { results } from "./results.ts"
import { words } from "./words.ts"

export const zh_Hans: Texts = { ...words, ...results, ...alarms }
