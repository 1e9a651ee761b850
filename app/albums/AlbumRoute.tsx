import { observer } from "mobx-react-lite"
import { page } from "../ui/page.tsx"
import { albums } from "./albums.ts"
import { OwnAlbums } from "./OwnAlbums.tsx"
import { SharedAlbums } from "./SharedAlbums.tsx"

/** The Albums tab: the user's own albums, and those that are shared. */
export const AlbumRoute = page(() => <CurrentTab />)

const CurrentTab = observer(function CurrentTab() {
  return albums().tab === "own" ? <OwnAlbums /> : <SharedAlbums />
})
