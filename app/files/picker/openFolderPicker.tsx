import { observer } from "mobx-react-lite"
import { useState } from "react"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { sheet } from "../../ui/overlays.tsx"
import { SheetFooter } from "../../ui/SheetHeader.tsx"
import type { SpaceSpec } from "../SpaceSpec.ts"
import { FolderWalk } from "./FolderWalk.ts"
import { PickerSheet } from "./PickerSheet.tsx"

const words = {
  copy: { title: "copyto", button: "copytothis" },
  move: { title: "moveto", button: "movetothis" },
} as const

interface FolderQuestion {
  /** Where to look. Among several the user chooses first. */
  space: SpaceSpec | readonly SpaceSpec[]
  /** What the folder is for. */
  action: keyof typeof words
  /** The sheet stays open when this gives a false value for the chosen folder. */
  submit?: (folder: string) => unknown
}

/** Lets the user walk to a folder of the NAS. Gives its path, or undefined when the sheet was dismissed. */
export function openFolderPicker(question: FolderQuestion): Promise<string | undefined> {
  return sheet<string>((picker) => <FolderPicker {...question} close={picker.close} />)
}

type FolderPickerProps = FolderQuestion & { close: (folder?: string) => void }

const FolderPicker = observer(function FolderPicker({ space, action, submit, close }: FolderPickerProps) {
  const [walk] = useState(() => new FolderWalk([space].flat()))
  const { title, button } = words[action]
  const choose = async (folder: string) => {
    if (!submit || (await submit(folder))) close(folder)
  }
  return (
    <PickerSheet
      walk={walk}
      title={S[title] + walk.name}
      close={() => close()}
      footer={
        walk.isTarget && (
          <SheetFooter>
            <Button wide onClick={() => choose(walk.path!)}>
              {S[button]}
            </Button>
          </SheetFooter>
        )
      }
    />
  )
})
