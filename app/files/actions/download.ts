/*
 * Hands the ticked entries to downloadSelection and ends the selecting only if that reports
 * success.
 */
import { S } from "../../texts/S.ts"
import { downloadSelection } from "../../transfers/downloadSelection.ts"
import { Download } from "../../ui/icons.tsx"
import type { Action } from "../Action.ts"

export const download: Action = {
  label: () => S.download,
  icon: Download,
  async run({ entries, done }) {
    if (downloadSelection(entries)) done()
  },
}
