/*
 * Fills in what the first pages of the spaces have in common and passes the rest to FolderBrowser.
 * The caller's props are spread after the defaults, so they win, even when they are explicitly
 * undefined: that is how a page takes onFavourites away.
 */
import { observer } from "mobx-react-lite"
import { filesNav } from "../FilesNav.ts"
import { FolderBrowser, type FolderBrowserProps } from "../FolderBrowser.tsx"
import { listRoot } from "../listFolder.ts"
import { openEntry } from "../openEntry.ts"
import { spaceRoots } from "../spaceRoots.ts"
import { SpaceHeader } from "../SpaceHeader.tsx"
import type { SpaceSpec } from "../SpaceSpec.ts"
import { RootHead } from "./RootHead.tsx"
import { navigator } from "../../ui/navigator.ts"

type RootBrowserProps = { space: SpaceSpec } & Pick<FolderBrowserProps, "options"> & Partial<FolderBrowserProps>

/** The first page of a space: its header, its searches and its first folder. */
export const RootBrowser = observer(function RootBrowser({ space, ...own }: RootBrowserProps) {
  // The default is worked out only when no listing was given, so a page with its own never asks
  // for this one. It is passed after the spread, because an explicit undefined in own would
  // otherwise wipe it out.
  const { listing = filesNav().firstList("", () => listRoot(space)) } = own
  return (
    <FolderBrowser
      space={space}
      path={spaceRoots().of(space)}
      offer={space.atRoot}
      needsConsent
      header={<SpaceHeader space={space} />}
      before={<RootHead space={space} />}
      onFavourites={() => navigator.openRoute("personSpaceCollect", { space })}
      onOpen={(entry) => openEntry(entry, space)}
      {...own}
      listing={listing}
    />
  )
})
