/*
 * Shows the session's list of shared albums under a head with an invitation, a search and tabs.
 * These controls change the list's wish, and the wish decides in turn which tab is lit and what is
 * offered for ticked albums. Without a chosen owner no offer is passed on, since the list then
 * mixes both sides.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import type { Offerable } from "../files/Action.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Button, IconButton } from "../ui/Button.tsx"
import { Tabs } from "../ui/choices.tsx"
import { Filter } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import type { Album } from "./Album.ts"
import { openAlbumMenu } from "./albumActions.tsx"
import { AlbumBrowser } from "./AlbumBrowser.tsx"
import { KindTabs, SearchAlbums } from "./albumFilters.tsx"
import type { AlbumWish } from "./AlbumList.ts"
import { albums } from "./albums.ts"
import styles from "./SharedAlbums.module.css"
import { shareAlbum } from "./shareAlbum.tsx"
import { shareDetails } from "./shareDetails.tsx"

/** What can be done with several albums depends on whose they are, so only those of one side can be ticked. */
const offers: Record<NonNullable<AlbumWish["owner"]>, readonly Offerable[]> = {
  user: ["cancelSharing"],
  others: ["download"],
}

/**
 * The menu of a single album asks the album itself whose it is, so it also works under the tab
 * that shows both sides.
 */
const openMenu = (album: Album) =>
  openAlbumMenu(album, album.isOthers ? ["download", shareDetails] : ["sharingDetails", "cancelSharing", shareDetails])

/** Albums that the user shares with others, and those that others share with the user. */
export const SharedAlbums = observer(function SharedAlbums() {
  const list = albums().shared
  const { owner, kind } = list.wish
  // The wish is read at the first drawing only: a kind picked earlier opens the kind tabs at once.
  // Later the filter button alone flips this, and hiding the tabs doesn't change the wish.
  const [hasKinds, setKinds] = useState(kind !== undefined)
  // Until the list is ready the full head stays, even with no entries, so the tabs don't vanish
  // during loading.
  const isEmpty = list.status === "ready" && !list.entries.length
  const search = <SearchAlbums list={list} />
  // Serves both the button in the head and the one in the empty list. Both gates must let the user
  // pass before the sheet opens.
  const create = () => void (gate("privacy", "device") && shareAlbum())
  return (
    <AlbumBrowser
      list={list}
      before={
        <div className={styles.head}>
          {isEmpty ? (
            search
          ) : (
            <>
              <div className={styles.invitation}>
                <p>{S.inviteToMan}～</p>
                <Button onClick={create}>{S.createShare1}</Button>
              </div>
              {search}
              <div className={styles.filters}>
                <Tabs
                  tabs={[
                    { value: "all", label: S.allAlbum },
                    { value: "user", label: S.createShare },
                    { value: "others", label: S.joinShare },
                  ]}
                  value={owner ?? "all"}
                  onChange={(owner) => gate("privacy") && list.ask({ owner: owner === "all" ? undefined : owner })}
                />
                <IconButton
                  icon={Filter}
                  label={label("filter")}
                  tone={hasKinds ? "act" : "second"}
                  size={20}
                  onClick={() => setKinds(!hasKinds)}
                />
              </div>
              {hasKinds && <KindTabs list={list} />}
            </>
          )}
        </div>
      }
      offer={owner && offers[owner]}
      onMenu={openMenu}
      empty={{ picture: "photos", text: S.noShareAlbum, action: { label: S.createShareAlbum, onTap: create } }}
    />
  )
})
