/*
 * Draws the page that belongs to the current space of filesNav(). The space is read inside an
 * observer of its own, and its name goes back to the draw function, which still holds the screen.
 */
import { observer } from "mobx-react-lite"
import { page, type Page } from "../ui/page.tsx"
import { filesNav } from "./FilesNav.ts"
import { PersionPage } from "./pages/PersionPage.tsx"
import { personSpacePage } from "./pages/personSpacePage.tsx"
import { teamSpacePage } from "./pages/teamSpacePage.tsx"
import type { SpaceName } from "./SpaceSpec.ts"

/**
 * Names without an entry, private and album, give undefined and draw no page.
 */
const pages: Partial<Record<SpaceName, Page>> = {
  person: personSpacePage,
  team: teamSpacePage,
  share: PersionPage,
}

/** The Files tab: the space that the user is in. */
export const SpacePage = page((_, screen) => <CurrentSpace draw={(name) => pages[name]?.(undefined, screen)} />)

const CurrentSpace = observer(function CurrentSpace({ draw }: { draw: (name: SpaceName) => React.ReactNode }) {
  return draw(filesNav().space.name)
})
