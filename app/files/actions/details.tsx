/*
 * Gathers what is known about a single entry and shows it in a sheet. Depending on the entry, one
 * of three functions describes it: as a shared folder, as a share between users, or as an ordinary
 * file or folder. Each asks the NAS and returns the sheet's content without the title, which run
 * adds. The helpers at the end put content and location into words, and tell the user's own
 * folders from those of others by the home folder.
 */
import { nas } from "../../nas/APIManger.ts"
import { Access } from "../../nas/records.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { detailsSheet, type Details } from "../../ui/DetailsSheet.tsx"
import type { FolderKind } from "../../ui/fileIcons.tsx"
import { formatSize, formatTime } from "../../ui/format.ts"
import { Info } from "../../ui/icons.tsx"
import type { Action } from "../Action.ts"
import { isWithin, toEntry, type Entry } from "../Entry.ts"
import { EntryIcon } from "../EntryIcon.tsx"
import { readEntry } from "../findAgain.ts"
import { readRight } from "../Lookup.ts"
import { everyEntry, locationText, spaceRoots } from "../spaceRoots.ts"
import { albumSpace, personSpace, teamSpace } from "../spaces.ts"
import type { SpaceSpec } from "../SpaceSpec.ts"
import { isSharedFolder, setUpOf } from "./sharedFolders.ts"

export const details: Action = {
  label: () => S.details,
  icon: Info,
  appliesTo: ({ length }) => length === 1,
  async run({ space, entries }) {
    const entry = entries[0]!
    // A shared folder is recognised first, so isShare matters only for the other entries.
    const describe = isSharedFolder(entry) ? describeSharedFolder : entry.isShare ? describeShare : describeEntry
    const known = await busy(() => describe(entry, space))
    // Without a description no sheet opens.
    if (known) await detailsSheet({ title: S.details, ...known })
  },
}

type Known = Omit<Details, "title">

async function describeEntry(entry: Entry, space: SpaceSpec): Promise<Known> {
  const { isFolder, size, created, modified, opened } = await readEntry(entry)
  // Only the team space shows a right; elsewhere access stays undefined and decides the layout
  // below.
  const access = space === teamSpace ? await readRight(entry.path) : undefined
  const rows: Known["rows"] = [
    [S.fileType, isFolder ? S.Folder : S.File],
    [S.location, await placeText(space, entry.folder)],
    [S.size, isFolder ? "-" : formatSize(size)],
    [S.createtime, formatTime(created)],
    [S.modifytime, formatTime(modified)],
    [S.opentime, formatTime(opened)],
  ]
  // Without a right the name is simply the first row. With one, the name moves to the head beside
  // picture and badge.
  if (access === undefined) return { rows: [[S.fileName, entry.name], ...rows] }
  return { ...headOf(entry), badge: access === Access.write ? S.readwrite : S.onlyRead, rows }
}

/** A folder that the user shares with others, or that somebody shares with them. */
async function describeShare(entry: Entry, space: SpaceSpec): Promise<Known> {
  // The content is listed only to count the files and folders in it.
  const query = { dir_path: entry.path, ...everyEntry }
  const { file_list } = await nas.call("GET", "/filestation/personal/file/list", { query })
  const inside = file_list.map((record) => toEntry(record, entry.path))
  const own = await isOwn(entry.folder)
  const rows: [string, string][] = [
    [S.size, `- ${contentText(inside)}`],
    // To the user, all that others share lies in one place, however deep it lies with them.
    [S.location, own ? locationText(space, entry.folder) : `/${S.shareToMeFiles}`],
    [S.modifytime, formatTime(entry.modified)],
  ]
  const name = S.Folder + entry.name
  if (own) return { ...headOf(entry, "shared"), name, rows }
  // The sharer goes above the other rows, and only for what belongs to somebody else.
  rows.unshift([S.allSharePerson, ownerOf(entry.folder)])
  return { ...headOf(entry, "readOnly"), name, badge: S.onlyRead, rows }
}

async function describeSharedFolder(entry: Entry): Promise<Known> {
  const { pool, hasRecycleBin, isLocked, hasQuota, isCompressed, isDeduplicated } = await setUpOf(entry)
  const answer = (is: boolean) => (is ? S.Yes : S.No)
  return {
    rows: [
      [S.fileName, entry.name],
      [S.StoragePool, pool],
      [S.EnableRecycle, answer(hasRecycleBin)],
      [S.EnableEccryption, answer(isLocked)],
      [S.EnableQuota, answer(hasQuota)],
      [S.EnableEnableFileCompressionn, answer(isCompressed)],
      [S.EnableFileDeduplication, answer(isDeduplicated)],
    ],
  }
}

const headOf = (entry: Entry, folderKind?: FolderKind) => ({
  picture: <EntryIcon entry={entry} folderKind={folderKind} />,
  name: entry.name,
})

/** "include 3 files，1 folder"; nothing for an empty folder. */
function contentText(inside: readonly Entry[]) {
  // Of five entries with one folder, four count as files; a kind with a count of zero is left out
  // of the text.
  const folders = inside.filter(({ isFolder }) => isFolder).length
  const files = inside.length - folders
  const parts = [
    files > 0 && (files === 1 ? S.containFile(files) : S.containFiles(files)),
    folders > 0 && (folders === 1 ? S.containFolder(folders) : S.containFolders(folders)),
  ].filter(Boolean)
  return parts.length ? S.contain + parts.join("，") : ""
}

/** Where an entry lies, in the user's words. What others share has no place in the user's own folders. */
async function placeText(space: SpaceSpec, folder: string) {
  // locationText gives its text at once and can't wait for a request, so the root of the space is
  // looked up before.
  await spaceRoots().find(space)
  const isPersonal = space === personSpace || space === albumSpace
  if (!isPersonal || (await isOwn(folder, space))) return locationText(space, folder)
  // For "/share/amy/Lake house" the owner is "amy"; cutting off "/share/amy" leaves "/Lake house",
  // which goes behind the title for shared files.
  return `/${S.shareToMeFiles}${folder.slice(`/share/${ownerOf(folder)}`.length)}`
}

async function isOwn(folder: string, space = personSpace) {
  const home = await spaceRoots().find(space)
  // While no home folder is known, nothing counts as the user's own.
  return home !== undefined && isWithin(folder, home)
}

/** Home folders are named like their users. */
const ownerOf = (folder: string) => folder.split("/")[2]!
