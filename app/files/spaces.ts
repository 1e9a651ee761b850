/*
 * Describes each space as data: how the NAS lists it, which texts belong to it, and which actions
 * it offers at its root and below. The offers are functions that read the current session when
 * called, so the same space can offer more to an administrator than to others. Three of the spaces
 * share one offer for folders below the root.
 */
import { APIManger } from "../nas/APIManger.ts"
import type { Offer, SpaceSpec } from "./SpaceSpec.ts"

const usual = ["download", "share", "delete", "collect"] as const
const uploads = ["image", "video", "document", "audio", "folder"] as const
/**
 * Asked anew at each call, because the session can be missing or change; without one the answer is
 * false.
 */
const isAdministrator = () => APIManger.session?.isAdministrator === true
const mayShare = () => APIManger.session?.isGranted("ShareManagement") === true

/**
 * Also the base of the person space's root, which differs by having shareFolder in its further
 * actions.
 */
const usualFolder: Offer = {
  bar: () => usual,
  more: () => ["rename", "move", "copy", "shortcut", "details"],
  add: () => uploads,
}

export const personSpace: SpaceSpec = {
  name: "person",
  number: 0,
  title: "personSpace",
  app: "PersonalSpace",
  denied: "noPersonPer",
  notOpened: "noShare",
  listing: { path: "/filestation/personal/file/list" },
  hasFavourites: true,
  isRemembered: true,
  atRoot: { ...usualFolder, more: () => ["rename", "move", "copy", "shareFolder", "shortcut", "details"] },
  below: usualFolder,
}

/**
 * Listed under the same path as the private space; used_type is what tells the two apart, 3 here
 * and 4 there.
 */
export const teamSpace: SpaceSpec = {
  name: "team",
  number: 1,
  title: "teamSpace",
  app: "TeamSpace",
  denied: "noTeamPer",
  notOpened: "ToAdminOpenTeamSpace",
  listing: { path: "/filestation/space/file/list", used_type: 3 },
  rootLabel: "teamSpace",
  hasFavourites: true,
  isRemembered: true,
  atRoot: {
    // Others get no delete here, and find details in the bar because their list of further actions
    // is empty.
    bar: () => (isAdministrator() ? usual : ["download", "share", "collect", "details"]),
    more: () => (isAdministrator() ? ["sharingDetails", "shareFolder", "rename", "copy", "shortcut", "details"] : []),
    entryMenu: () =>
      isAdministrator()
        ? [
            "sharingDetails",
            "shareFolder",
            "download",
            "collect",
            "delete",
            "share",
            "rename",
            "copy",
            "shortcut",
            "details",
          ]
        : [],
    // At the root an administrator can add a folder but upload no files; below it the usual
    // uploads apply.
    add: () => (isAdministrator() ? ["folder"] : []),
  },
  below: usualFolder,
}

export const shareSpace: SpaceSpec = {
  name: "share",
  number: 2,
  title: "shareSpace",
  app: "FileManagement",
  denied: "noFilePer",
  notOpened: "noShare",
  listing: { path: "/filestation/file/list" },
  hasFavourites: true,
  isRemembered: true,
  atRoot: {
    bar: () => ["delete"],
    more: () => ["rename", "shortcut", "details"],
    // Adding and selecting hang on the same grant, so without ShareManagement neither is offered
    // at the root.
    add: () => (mayShare() ? ["sharedFolder"] : []),
    canSelect: mayShare,
  },
  below: usualFolder,
}

/**
 * Offers neither share nor collect at any level, the latter in line with hasFavourites being
 * false.
 */
export const privateSpace: SpaceSpec = {
  name: "private",
  number: 3,
  title: "privateSpace",
  app: "PrivateSpace",
  denied: "noPrivatePer",
  notOpened: "noPrivateSpace",
  listing: { path: "/filestation/space/file/list", used_type: 4 },
  rootLabel: "privateSpace",
  hasFavourites: false,
  isRemembered: false,
  atRoot: {
    // At the root copy and move stand in the bar; below it they are among the further actions.
    bar: () => ["download", "copy", "move", "delete"],
    more: () => ["rename", "details"],
    add: () => ["fromNas", "image", "video", "anyFile", "folder"],
  },
  below: {
    bar: () => ["download", "delete"],
    more: () => ["rename", "move", "copy", "details"],
    add: () => ["fromNas", "image", "video", "anyFile", "folder"],
  },
}

/** Holds albums and nothing else. The Albums tab shows it, so it is no choice of the Files tab. */
export const albumSpace: SpaceSpec = {
  name: "album",
  number: 3,
  title: "photos",
  app: "AlbumSpace",
  denied: "noAlbumPer",
  notOpened: "ToAdminOpenAlbum",
  listing: { path: "/smartalbum/file/list", used_type: 7 },
  hasFavourites: false,
  isRemembered: true,
  // Albums have pages of their own.
  atRoot: { bar: () => [] },
  below: { bar: () => [] },
}

/** Those that the Files tab can show. */
export const browsable: readonly SpaceSpec[] = [personSpace, teamSpace, shareSpace]

/** In the order in which the user chooses among them. */
export const spaces: readonly SpaceSpec[] = [...browsable, privateSpace]
