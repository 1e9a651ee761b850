/*
 * Lists the users or the groups that a folder knows, with a head, tabs and, while something is
 * ticked, a header for the selection. The state lives in the FolderMembers that the page hands in:
 * the tab sets its kind, the origin button picks the list, and a page's own buttons work on the
 * same object. Both lists are loaded at once, so that ticks in one tab outlast a look at the
 * other.
 */
import { runInAction } from "mobx"
import { observer } from "mobx-react-lite"
import { useEffect, useMemo, type ReactNode } from "react"
import { S, type TextKey } from "../../texts/S.ts"
import { ChoiceButton, Tabs } from "../../ui/choices.tsx"
import { FolderIcon } from "../../ui/fileIcons.tsx"
import { useBack } from "../../ui/goBack.ts"
import { Person, Team } from "../../ui/icons.tsx"
import { LazyList } from "../../ui/LazyList.tsx"
import { choose } from "../../ui/overlays.tsx"
import { Rows, SettingsRow, type SettingsRowProps } from "../../ui/rows.tsx"
import { Screen } from "../../ui/Screen.tsx"
import { SelectionHeader } from "../../ui/SelectionHeader.tsx"
import { nameOf } from "../Entry.ts"
import { NothingToShow } from "../NothingToShow.tsx"
import type { FolderMembers } from "./FolderMembers.ts"
import { memberKey, type Member, type MemberKind } from "./members.ts"
import styles from "./ShareMembers.module.css"

type Words = Record<MemberKind, TextKey>

export interface ShareMembersProps {
  /**
   * Made and kept by the caller, which has to pass the same object at each redraw, or lists and
   * ticks start anew.
   */
  members: FolderMembers
  title: string
  tabs: Words
  empty: Words
  /** Whom to list; everyone when absent. */
  lists?: (member: Member) => boolean
  /**
   * Nobody when absent. It only narrows what the selection header gets as entries; whether a row
   * can be ticked is up to row.
   */
  canTick?: (member: Member) => boolean
  /** What can be done with a member. */
  row: (member: Member) => Pick<SettingsRowProps, "value" | "onTap" | "end">
  /** Whether accounts of a domain can be chosen too. */
  hasDomains?: boolean
  /** Stands above the folder. */
  tip?: string
  /** Stands below it. */
  buttons?: ReactNode
  bottom?: ReactNode
}

const icons = { user: Person, group: Team }
const origins = {
  user: { local: "localUser", domain: "domainUser" },
  group: { local: "localGroup", domain: "domainGroup" },
} as const
const everyone = () => true
const nobody = () => false

/** The one view of who may use a folder. What can be done about it, each page says. */
export const ShareMembers = observer(function ShareMembers(props: ShareMembersProps) {
  const { members, tabs, empty, lists = everyone, canTick = nobody, row, hasDomains, tip, buttons } = props
  const { folder, kind, selection } = members
  // The first is the same object as one of the other two, since FolderMembers keeps one list for
  // each pair of kind and origin.
  const [list, users, groups] = [members.list(), members.list("user"), members.list("group")]

  // Choosing another origin makes list("user") return another list, and that change of identity is
  // what loads it. Going back to the earlier origin loads that list again.
  useEffect(() => void users.load(), [users])
  useEffect(() => void groups.load(), [groups])
  // Holds both kinds, not just the shown one; otherwise a switch of tabs would cost the ticks of
  // the other tab.
  const known = useMemo(() => [...users.entries, ...groups.entries], [users.entries, groups.entries])
  // Runs whenever either list gets new entries, so that the selection follows reloads and a change
  // of origin. MobX wants the change inside an action, which an effect is not.
  useEffect(() => runInAction(() => selection.keep(known)), [selection, known])
  useBack(() => {
    // Has to be read before clear() ends the selection, as the answer tells whether there was one
    // to end.
    const isTicking = selection.isSelecting
    selection.clear()
    return isTicking
  })

  return (
    <Screen
      scroll="none"
      title={props.title}
      header={
        selection.isSelecting && (
          <SelectionHeader
            selection={selection}
            entries={known.filter(canTick)}
            title={selectedText(selection.entries)}
          />
        )
      }
      bottom={props.bottom}
    >
      <LazyList
        entries={list.entries.filter(lists)}
        keyOf={memberKey}
        before={
          <div className={styles.head}>
            {tip && <p>{tip}</p>}
            <FolderIcon kind="shared" size={68} />
            <h2>{S.Folder + nameOf(folder)}</h2>
            {buttons}
            <div className={styles.kinds}>
              <Tabs
                tabs={(["user", "group"] as const).map((value) => ({ value, label: S[tabs[value]] }))}
                value={kind}
                onChange={(value) => members.show(value)}
              />
              {hasDomains && <OriginButton members={members} title={S[tabs[kind]]} />}
            </div>
          </div>
        }
        empty={<NothingToShow listing={list} empty={{ text: S[empty[kind]] }} />}
        draw={(member) => (
          <Rows>
            <SettingsRow icon={icons[kind]} title={member.name} {...row(member)} />
          </Rows>
        )}
      />
    </Screen>
  )
})

const OriginButton = observer(function OriginButton({ members, title }: { members: FolderMembers; title: string }) {
  const words = origins[members.kind]
  // Users and groups each have an origin of their own, so a choice here leaves the other tab as it
  // is.
  const selected = members.origins[members.kind]
  const change = async () => {
    const options = (["local", "domain"] as const).map((value) => ({ value, label: S[words[value]] }))
    const origin = await choose({ title, selected, options })
    if (origin) members.chooseOrigin(origin)
  }
  return <ChoiceButton onClick={change}>{S[words[selected]]}</ChoiceButton>
})

/** "Selected 2 users and 1 group" */
function selectedText(ticked: readonly Member[]) {
  // Whoever is no group counts as a user: 3 ticks with 1 group make 2 users.
  const groups = ticked.filter(({ kind }) => kind === "group").length
  const users = ticked.length - groups
  // A kind without ticks gives false and is filtered out below, so the "and" appears only between
  // two parts.
  const parts = [
    users > 0 && (users === 1 ? S.hasSelectUser(users) : S.hasSelectUsers(users)),
    groups > 0 && (groups === 1 ? S.hasSelectGroup(groups) : S.hasSelectGroups(groups)),
  ]
  return S.hasSelect1 + parts.filter(Boolean).join(` ${S.and} `)
}
