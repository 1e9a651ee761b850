/*
 * Draws a two-column list of folder names under a head with an invitation, a search box and three
 * tabs. One number, the chosen tab, decides which array of names the list shows, and the names of
 * the first tab come from a listing of "/share" that is loaded once the page is mounted. Switching
 * tabs and opening the menu of a tile both have to pass the privacy gate first.
 */
import { observer } from "mobx-react-lite"
import { useEffect, useMemo, useState } from "react"
import { gate } from "../../session/gate.ts"
import { S } from "../../texts/S.ts"
import { actionSheet } from "../../ui/actions.tsx"
import { AddButton } from "../../ui/AddButton.tsx"
import { Button, IconButton } from "../../ui/Button.tsx"
import { Tabs } from "../../ui/choices.tsx"
import { EntryTile } from "../../ui/entries.tsx"
import { FolderIcon } from "../../ui/fileIcons.tsx"
import { AddPerson, Delete, Info, More, RemovePerson, Rename, Team } from "../../ui/icons.tsx"
import { label } from "../../ui/labels.ts"
import { LazyList } from "../../ui/LazyList.tsx"
import { page } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { listFolder } from "../listFolder.ts"
import { Listing } from "../Listing.ts"
import { askKeyword } from "../search.ts"
import { SearchBox } from "../SearchBox.tsx"
import styles from "./SharePage.module.css"

/**
 * Stands in wherever a handler is required but no action follows: the add button, a tap on a tile
 * and each action of the menu.
 */
const nothing = () => {}

/** A sketch of a page for shares that many work on. Only the first of its lists is real. */
export const SharePage = page(() => <SampleShares />)

const SampleShares = observer(function SampleShares() {
  // Serves both as the value of the tabs and as the index into sections, so the two arrays have to
  // keep the same order and length.
  const [section, setSection] = useState(0)
  // Memoized so that redraws keep the same Listing; a new one each time would set off the effect
  // below again.
  const listing = useMemo(() => new Listing(() => listFolder("/share")), [])
  // The void matters: React takes what an effect returns for its cleanup, and a promise is none.
  useEffect(() => void listing.load(), [listing])
  // Names double as list keys, so within one section they have to differ. Section 1 shows 文件夹555
  // and 文件夹666.
  const sections = [listing.entries.map(({ name }) => name), ["文件夹555", "文件夹666"], ["文件夹666", "文件夹777"]]
  const openMenu = (title: string) =>
    gate("privacy") &&
    actionSheet({
      title,
      actions: [
        { label: S.myShareDetail, icon: Team, onTap: nothing },
        { label: S.addSharePerson1, icon: AddPerson, onTap: nothing },
        { label: S.calShare, icon: RemovePerson, onTap: nothing },
        { label: S.rename, icon: Rename, onTap: nothing },
        { label: S.delete, icon: Delete, onTap: nothing },
        { label: S.details, icon: Info, onTap: nothing },
      ],
    })
  return (
    <Screen scroll="none" floating={<AddButton onClick={nothing} />}>
      <LazyList
        entries={sections[section]!}
        keyOf={(name) => name}
        columns={2}
        before={
          <div className={styles.head}>
            <div className={styles.invitation}>
              邀请好兄弟们一起管理文件和图片吧
              <Button>{S.createShare1}</Button>
            </div>
            <SearchBox onOpen={askKeyword} />
            <Tabs
              tabs={[S.allAlbum, S.createShare, S.joinShare].map((text, value) => ({ value, label: text }))}
              value={section}
              onChange={(value) => gate("privacy") && setSection(value)}
            />
          </div>
        }
        draw={(name) => (
          <EntryTile
            picture={<FolderIcon size={46} />}
            name={name}
            note="2023-04-02 10:30 自己创建"
            onTap={nothing}
            end={
              <IconButton
                icon={More}
                label={`${label("more")}: ${name}`}
                tone="second"
                size={20}
                onClick={() => openMenu(name)}
              />
            }
          />
        )}
      />
    </Screen>
  )
})
