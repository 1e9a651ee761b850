/*
 * Ties the names of actions and addings to the objects that carry them out, so that callers find
 * them by name and call run. Both tables are partial: a lookup can give undefined and needs a
 * check.
 */
import type { Action, ActionName, Adding, AddingName } from "../Action.ts"
import { collect } from "../favourites/collect.ts"
import { shortcut } from "../favourites/shortcut.ts"
import { cancelSharing, shareFolder, sharingDetails } from "../sharing/folderSharing.tsx"
import { share } from "../sharing/share.ts"
import { sharedFolder } from "../sharing/sharedFolder.ts"
import { copy, move } from "./copyAndMove.ts"
import { details } from "./details.tsx"
import { download } from "./download.ts"
import { folder } from "./folder.ts"
import { fromNas } from "./fromNas.ts"
import { remove } from "./remove.ts"
import { rename } from "./rename.ts"
import { anyFile, audio, document, image, video } from "./uploads.ts"

/** Pages show only what has a function here. */
export const actions: Partial<Record<ActionName, Action>> = {
  collect,
  shortcut,
  share,
  shareFolder,
  sharingDetails,
  cancelSharing,
  download,
  delete: remove,
  rename,
  move,
  copy,
  details,
}

/**
 * Kept apart from the actions, because an adding works on a folder and not on chosen entries.
 */
export const addings: Partial<Record<AddingName, Adding>> = {
  image,
  video,
  document,
  audio,
  anyFile,
  fromNas,
  folder,
  sharedFolder,
}
