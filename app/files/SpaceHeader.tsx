import { observer } from "mobx-react-lite"
import type { ReactNode } from "react"
import { S } from "../texts/S.ts"
import { TransfersButton } from "../transfers/TransfersButton.tsx"
import { ChevronDown } from "../ui/icons.tsx"
import { choose } from "../ui/overlays.tsx"
import { filesNav } from "./FilesNav.ts"
import styles from "./SpaceHeader.module.css"
import type { SpaceSpec } from "./SpaceSpec.ts"
import { spaceIcons } from "./spaceIcons.ts"
import { browsable } from "./spaces.ts"

/** The name of the space, behind which the others are, and the way to the transfers. */
export const SpaceHeader = observer(function SpaceHeader({
  space,
  actions,
}: {
  space: SpaceSpec
  actions?: ReactNode
}) {
  return (
    <header className={styles.header}>
      <h1>
        <button type="button" aria-haspopup="dialog" onClick={changeSpace}>
          {S[space.title]}
          <ChevronDown size={20} />
        </button>
      </h1>
      {actions}
      <TransfersButton />
    </header>
  )
})

async function changeSpace() {
  const nav = filesNav()
  const chosen = await choose({
    title: S.selectSpace,
    selected: nav.space,
    options: browsable.map((space) => ({ value: space, label: S[space.title], icon: spaceIcons[space.name] })),
  })
  if (chosen && chosen !== nav.space) nav.openSpace(chosen)
}
