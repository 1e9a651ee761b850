/*
 * Fills the album browser with the user's own albums: search, heading and kind tabs above them,
 * and the actions for ticked albums and for the menu of a single one. The filters and the browser
 * share one list, so a change of the wish in the filters shows up in the grid.
 */
import { observer } from "mobx-react-lite"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Button } from "../ui/Button.tsx"
import { Plus } from "../ui/icons.tsx"
import { navigator } from "../ui/navigator.ts"
import { openAlbumMenu, removeAlbums, renameAlbum } from "./albumActions.tsx"
import { AlbumBrowser } from "./AlbumBrowser.tsx"
import { KindTabs, SearchAlbums } from "./albumFilters.tsx"
import { albums } from "./albums.ts"
import { CreateAlbum } from "./CreateAlbum.tsx"
import styles from "./OwnAlbums.module.css"

/** The albums of the user. */
export const OwnAlbums = observer(function OwnAlbums() {
  const list = albums().own
  // Serves both the link in the heading and the button of the empty state. The gate comes first,
  // and if it refuses, the form isn't opened.
  const create = () => void (gate("privacy", "device") && navigator.open(CreateAlbum))
  return (
    <AlbumBrowser
      list={list}
      before={
        <div className={styles.head}>
          <SearchAlbums list={list} />
          <div className={styles.title}>
            <h2>{S.myAlbum}</h2>
            <Button look="link" icon={Plus} onClick={create}>
              {S.createAlbum}
            </Button>
          </div>
          <KindTabs list={list} />
        </div>
      }
      offer={["download", "share", removeAlbums, "shortcut"]}
      onMenu={(album) => openAlbumMenu(album, [renameAlbum, "shareFolder", "details"])}
      empty={{ picture: "photos", text: S.noAlbum, action: { label: S.createAlbum, onTap: create } }}
    />
  )
})
