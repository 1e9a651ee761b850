/*
 * Lists the folders of shareSpace with a keyword filter, and hands over to the given inner node as
 * soon as the user is inside a folder. The same list serves the page here and the folders tab of
 * FileRoute, which replaces its header.
 */
import { observer } from "mobx-react-lite"
import type { ReactNode } from "react"
import { S } from "../../texts/S.ts"
import { page } from "../../ui/page.tsx"
import { toast } from "../../ui/toasts.ts"
import type { Entry } from "../Entry.ts"
import { filesNav } from "../FilesNav.ts"
import type { FolderBrowserProps } from "../FolderBrowser.tsx"
import { useKeyword } from "../useKeyword.tsx"
import { shareSpace } from "../spaces.ts"
import { ViewOptions } from "../ViewOptions.ts"
import { ShareDocInnerPage } from "./folderPage.tsx"
import { RootBrowser } from "./RootBrowser.tsx"
import { RootHead } from "./RootHead.tsx"

/**
 * Created once for the module, so both places that show the list share these options.
 */
const options = new ViewOptions()

/** The shared folders of the NAS. */
export const PersionPage = page((_, screen) => <SharedFolders inner={ShareDocInnerPage(undefined, screen)} />)

interface SharedFoldersProps extends Pick<FolderBrowserProps, "header"> {
  /** What stands in their place inside a folder. */
  inner: ReactNode
}

export const SharedFolders = observer(function SharedFolders({ inner, ...own }: SharedFoldersProps) {
  // Has to run before the early return, since React needs the same hooks in each render.
  const { filter, box, onRefresh } = useKeyword()
  if (!filesNav().isAtRoot) return inner
  return (
    <RootBrowser
      space={shareSpace}
      options={options}
      before={<RootHead space={shareSpace} search={box} />}
      filter={filter}
      onRefresh={onRefresh}
      onOpen={open}
      {...(filter && { onFavourites: undefined })}
      {...own}
    />
  )
})

/**
 * Replaces the openEntry default of RootBrowser. An entry without setUp counts as not locked and
 * is entered.
 */
function open(folder: Entry) {
  if (folder.setUp?.isLocked) toast(S.ShareDocKey)
  else filesNav().enter(folder)
}
