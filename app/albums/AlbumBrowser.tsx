/*
 * Draws a list of albums as a two-column grid and keeps it fresh for as long as it is mounted. The
 * list that is handed in holds the state that matters: wish, ticks, entries and the last failure.
 * Taps, holds and pulls change that state through the list, and the observer draws the result.
 * Holding an album starts a selection, which swaps the header and brings in the bottom bar; from
 * then on a tap ticks instead of opening. When nothing can be shown, the failure decides between
 * an offer to set up the album space and a general message.
 */
import { observer } from "mobx-react-lite"
import { useEffect, type ReactNode } from "react"
import { Told } from "../failures.ts"
import type { Offerable } from "../files/Action.ts"
import { isWithin } from "../files/Entry.ts"
import { NotOpened } from "../files/listFolder.ts"
import { NothingToShow } from "../files/NothingToShow.tsx"
import { buttons } from "../files/offered.tsx"
import { spaceRoots } from "../files/spaceRoots.ts"
import { albumSpace } from "../files/spaces.ts"
import { APIManger } from "../nas/APIManger.ts"
import { onFolderChange } from "../nas/folderChanges.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { SelectionBar } from "../ui/actions.tsx"
import { EmptyState, type EmptyStateProps } from "../ui/EmptyState.tsx"
import { LazyList } from "../ui/LazyList.tsx"
import { navigator } from "../ui/navigator.ts"
import { Screen } from "../ui/Screen.tsx"
import { SelectionHeader } from "../ui/SelectionHeader.tsx"
import type { Album } from "./Album.ts"
import type { AlbumList } from "./AlbumList.ts"
import { AlbumInnerPage } from "./AlbumInnerPage.tsx"
import { albumCollectPage } from "./albumCollectPage.tsx"
import { albums } from "./albums.ts"
import { AlbumsHeader } from "./AlbumsHeader.tsx"
import { AlbumTile, FavouritesTile } from "./AlbumTile.tsx"
import { NotOpenedYet } from "./NotOpenedYet.tsx"

interface AlbumBrowserProps {
  list: AlbumList
  /** Scrolls with the albums, above them. */
  before: ReactNode
  /** What can be done with ticked albums. None can be ticked while it is absent. */
  offer?: readonly Offerable[]
  /**
   * Called after the gate has let the user through, so the receiver need not ask again.
   */
  onMenu: (album: Album) => void
  /** Stands there as long as the user has no album. */
  empty: EmptyStateProps
}

/** The view of both lists of albums. */
export const AlbumBrowser = observer(function AlbumBrowser({ list, before, offer, onMenu, empty }: AlbumBrowserProps) {
  const { selection, shown, selectable, failure, entries } = list
  const { isSelecting } = selection
  useEffect(() => {
    void list.refresh()
    const stopListening = onFolderChange((folder) => {
      // The root is looked up at each change and not once at mounting, because it may not be known
      // yet by then. Without a root the change is passed over.
      const root = spaceRoots().of(albumSpace)
      if (root && isWithin(folder, root)) void list.refresh()
    })
    // The ticks belong to the list and not to this component, so without clearing they would
    // outlast the view that shows them.
    return () => {
      stopListening()
      selection.clear()
    }
  }, [list, selection])

  // A closed gate or an absent offer ends the chain before the toggle, so nothing gets ticked.
  const tick = (album: Album) => gate("privacy") && offer && selection.toggle(album)
  const open = async (album: Album) => {
    if (!gate("privacy", "device")) return
    // Taken before the wait, because another connection may be the current one afterwards. If the
    // one that was used here has ended, there is no point in reading its albums again.
    const { ended } = APIManger.current
    if (album.kind === "favourites") await navigator.open(albumCollectPage)
    else await navigator.open(AlbumInnerPage, { path: album.path, album })
    if (!ended.aborted) await list.refresh()
  }
  // Pulling down drops the search word but leaves kind and owner, since ask merges its argument
  // into the wish. It also unticks everything.
  const refresh = () => {
    list.ask({ keyword: "" })
    return list.refresh()
  }
  // Without the right to albums, or without a place for them, there is nothing to choose from.
  const isClosed = failure instanceof Told
  // An empty keyword counts as no wish: { keyword: "" } gives false, { kind: "baby", keyword: "" }
  // gives true.
  const isWishing = Object.values(list.wish).some(Boolean)

  return (
    <Screen
      scroll="none"
      header={
        isSelecting ? (
          <SelectionHeader selection={selection} entries={selectable} />
        ) : (
          <AlbumsHeader hasTabs={!isClosed || albums().isOpen} />
        )
      }
      bottom={
        isSelecting && (
          <SelectionBar
            actions={buttons(offer ?? [], {
              space: albumSpace,
              entries: selection.entries,
              done: () => selection.clear(),
            })}
          />
        )
      }
    >
      <LazyList
        entries={shown}
        keyOf={({ path }) => path}
        columns={2}
        place={list.place}
        onRefresh={refresh}
        before={!isClosed && before}
        after={!isWishing && entries.length > 0 && !selectable.length && <EmptyState {...empty} />}
        empty={
          failure instanceof NotOpened ? (
            <NotOpenedYet onOpened={() => list.refresh()} />
          ) : (
            <NothingToShow
              listing={list}
              shape="tiles"
              empty={isWishing && entries.length ? { picture: "search", text: S.hasFind(0) } : empty}
            />
          )
        }
        draw={(album) =>
          album.kind === "favourites" ? (
            <FavouritesTile album={album} onOpen={() => void (!isSelecting && open(album))} />
          ) : (
            <AlbumTile
              album={album}
              ticked={isSelecting ? selection.has(album) : undefined}
              onOpen={() => void (isSelecting ? tick(album) : open(album))}
              onHold={() => void (!isSelecting && tick(album))}
              onMenu={() => gate("privacy", "device") && onMenu(album)}
            />
          )
        }
      />
    </Screen>
  )
})
