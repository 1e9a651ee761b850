import { runInAction } from "mobx"
import { observer } from "mobx-react-lite"
import { useEffect, useMemo, type ReactNode } from "react"
import { onFolderChange } from "../nas/folderChanges.ts"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { SelectionBar } from "../ui/actions.tsx"
import { AddButton } from "../ui/AddButton.tsx"
import { EmptyState, type EmptyStateProps } from "../ui/EmptyState.tsx"
import type { FolderKind } from "../ui/fileIcons.tsx"
import { LazyList } from "../ui/LazyList.tsx"
import { Screen, type ScreenProps } from "../ui/Screen.tsx"
import { SelectionHeader } from "../ui/SelectionHeader.tsx"
import type { Entry } from "./Entry.ts"
import { EntryItem, FavouritesItem } from "./EntryItem.tsx"
import { filesNav } from "./FilesNav.ts"
import type { Listing } from "./Listing.ts"
import { NothingToShow } from "./NothingToShow.tsx"
import { barActions, hasAddings, openAddSheet, openMenu } from "./offered.tsx"
import { SortBar } from "./SortBar.tsx"
import type { SortKey } from "./sorting.ts"
import type { Offer, SpaceSpec } from "./SpaceSpec.ts"
import type { ViewOptions } from "./ViewOptions.ts"

export interface FolderBrowserProps extends Pick<ScreenProps, "title" | "actions" | "header" | "onBack"> {
  space: SpaceSpec
  listing: Listing
  /** Where the listed entries lie, once that is known. */
  path: string | undefined
  offer: Offer
  options: ViewOptions
  /** Whether the user has to agree to the privacy policy before opening and ticking. */
  needsConsent?: boolean
  sortKeys?: readonly SortKey[]
  /** Scrolls with the list, above its sort bar. */
  before?: ReactNode
  /** Puts the favourites first. */
  onFavourites?: () => void
  empty?: EmptyStateProps
  /** Called when the user has chosen another order. */
  onSort?: () => void
  /** Leaves out what doesn't match. */
  filter?: (entry: Entry) => boolean
  /** Called when the user pulls the list down, which then loads again. */
  onRefresh?: () => void
  onOpen: (entry: Entry) => void
  /** The menu of a single entry, when it is not that of the offer. */
  onMenu?: (entry: Entry) => void
  look?: EntryLook
}

/** What a list shows of its entries beyond icon and name. */
export interface EntryLook {
  folderKind?: (entry: Entry) => FolderKind | undefined
  note?: (entry: Entry) => ReactNode
  badge?: (entry: Entry) => ReactNode
  /** Called for each entry that comes into view. */
  onView?: (entry: Entry) => void
}

/** Stands for the favourites among the entries. It can be opened, never ticked. */
const favourites = "favourites"
type Item = Entry | typeof favourites
const plain: EntryLook = {}
const keyOf = (item: Item) => (item === favourites ? favourites : item.path)

/** The one view of a folder: list or grid, sorted, with everything that can be done with its entries. */
export const FolderBrowser = observer(function FolderBrowser(props: FolderBrowserProps) {
  const { space, listing, path, offer, options, before, onFavourites, empty, filter, onOpen, look = plain } = props
  const { selection } = filesNav()
  const { sorted, status } = listing
  const { key, isAscending, isGrid } = options
  const all = useMemo(() => sorted.by(key, isAscending), [sorted, key, isAscending])
  const entries = useMemo(() => (filter ? all.filter(filter) : all), [all, filter])
  const hasFavourites = onFavourites !== undefined && status === "ready"
  const items = useMemo<readonly Item[]>(
    () => (hasFavourites ? [favourites, ...entries] : entries),
    [entries, hasFavourites],
  )
  const hasNothing = listing.failure !== undefined || (status === "ready" && !all.length && !hasFavourites)

  useEffect(() => {
    void listing.load()
    return () => listing.stop()
  }, [listing])
  useEffect(() => onFolderChange((folder) => void (folder === path && listing.load())), [listing, path])
  useEffect(() => runInAction(() => selection.keep(listing.entries)), [selection, listing.entries])

  const context = { space, entries: selection.entries, done: () => selection.clear() }
  const bar = selection.isSelecting ? barActions(offer, context, look) : []
  const menu = offer.entryMenu?.() ?? []
  const onMenu =
    props.onMenu ?? (menu.length ? (entry: Entry) => openMenu(menu, { ...context, entries: [entry] }, look) : undefined)
  const addings = path ? (offer.add?.() ?? []) : []
  const gates = props.needsConsent ? (["privacy", "device"] as const) : (["device"] as const)
  const mayTick = () => !props.needsConsent || gate("privacy")
  const openItem = (item: Item) => {
    if (selection.isSelecting) return item === favourites || selection.toggle(item)
    if (props.needsConsent && !gate(...gates)) return
    if (item === favourites) return onFavourites?.()
    listing.lastOpened = item.path
    onOpen(item)
  }

  return (
    <Screen
      scroll="none"
      title={props.title}
      actions={props.actions}
      onBack={props.onBack}
      header={selection.isSelecting ? <SelectionHeader selection={selection} entries={entries} /> : props.header}
      bottom={bar.length > 0 && <SelectionBar actions={bar} />}
      floating={
        status === "ready" &&
        hasAddings(addings) && <AddButton onClick={() => gate(...gates) && openAddSheet(addings, space, path!)} />
      }
    >
      <LazyList
        entries={items}
        keyOf={keyOf}
        columns={isGrid ? 2 : 1}
        place={listing.place}
        onRefresh={() => {
          props.onRefresh?.()
          return listing.load()
        }}
        before={
          <>
            {before}
            {!hasNothing && <SortBar options={options} keys={props.sortKeys} onSort={props.onSort} />}
          </>
        }
        after={hasFavourites && !all.length && <EmptyState text={S.noFile} {...empty} />}
        empty={<NothingToShow listing={listing} shape={isGrid ? "tiles" : "rows"} empty={empty} />}
        draw={(item) =>
          item === favourites ? (
            <FavouritesItem isGrid={isGrid} onOpen={() => openItem(item)} />
          ) : (
            <EntryItem
              entry={item}
              isGrid={isGrid}
              isFirstFocus={item.path === (listing.lastOpened ?? entries[0]?.path)}
              look={look}
              {...(offer.canSelect?.() !== false && {
                selection,
                onTick: () => void (mayTick() && selection.toggle(item)),
              })}
              onOpen={() => openItem(item)}
              onMenu={onMenu && (() => onMenu(item))}
            />
          )
        }
      />
    </Screen>
  )
})
