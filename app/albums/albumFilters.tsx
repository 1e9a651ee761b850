/*
 * Two controls that narrow an album list. Both draw themselves from the list's wish and change it
 * through ask, so they keep no state of their own.
 */
import { observer } from "mobx-react-lite"
import { askKeyword } from "../files/search.ts"
import { SearchBox } from "../files/SearchBox.tsx"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { Tabs } from "../ui/choices.tsx"
import { albumKinds, kindTitle } from "./Album.ts"
import type { AlbumList } from "./AlbumList.ts"

/** Picks albums by a part of their name. */
export const SearchAlbums = observer(function SearchAlbums({ list }: { list: AlbumList }) {
  // The wish stays as it was until the question for a keyword is answered.
  return <SearchBox keyword={list.wish.keyword} onOpen={async () => list.ask({ keyword: await askKeyword() })} />
})

/**
 * Tabs need a value, so "all" stands for a wish without a kind, in both directions.
 */
export const KindTabs = observer(function KindTabs({ list }: { list: AlbumList }) {
  const kinds = albumKinds.map((kind) => ({ value: kind, label: kindTitle(kind) }))
  return (
    <Tabs
      tabs={[{ value: "all", label: S.allAlbum }, ...kinds]}
      value={list.wish.kind ?? "all"}
      onChange={(kind) => gate("privacy") && list.ask({ kind: kind === "all" ? undefined : kind })}
    />
  )
})
