/*
 * Shows the title of a space as a button in the top bar. A tap offers the browsable spaces, with
 * the current one selected, and has filesNav() open the one chosen.
 */
import { observer } from "mobx-react-lite"
import { S } from "../texts/S.ts"
import { TopBar } from "../transfers/TopBar.tsx"
import { choose } from "../ui/overlays.tsx"
import { TitleButton } from "../ui/Screen.tsx"
import { filesNav } from "./FilesNav.ts"
import type { SpaceSpec } from "./SpaceSpec.ts"
import { spaceIcons } from "./spaceIcons.ts"
import { browsable } from "./spaces.ts"

/** The name of the space, behind which the others are. */
export const SpaceHeader = observer(function SpaceHeader({ space }: { space: SpaceSpec }) {
  return (
    <TopBar>
      <TitleButton onClick={changeSpace}>{S[space.title]}</TitleButton>
    </TopBar>
  )
})

async function changeSpace() {
  const nav = filesNav()
  const chosen = await choose({
    title: S.selectSpace,
    selected: nav.space,
    options: browsable.map((space) => ({ value: space, label: S[space.title], icon: spaceIcons[space.name] })),
  })
  // Nothing is chosen when the question is closed, and the space that is already open isn't opened
  // again.
  if (chosen && chosen !== nav.space) nav.openSpace(chosen)
}
