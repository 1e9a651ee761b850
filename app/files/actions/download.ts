import { S } from "../../texts/S.ts"
import { downloadSelection } from "../../transfers/downloadSelection.ts"
import { Download } from "../../ui/icons.tsx"
import type { Action } from "../Action.ts"
import { privateSpace } from "../spaces.ts"

export const download: Action = {
  label: () => S.download,
  icon: Download,
  async run({ space, entries, done }) {
    if (downloadSelection(entries, { isPrivate: space === privateSpace })) done()
  },
}
