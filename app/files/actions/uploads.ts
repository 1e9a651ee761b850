/*
 * Builds the upload choices for adding something to a folder. One shared runner is made for a kind
 * of file and hands that kind and the folder to uploadPicked.
 */
import { S } from "../../texts/S.ts"
import type { Pickable } from "../../transfers/pickFiles.ts"
import { uploadPicked } from "../../transfers/uploadPicked.ts"
import { Document, Music, Picture, Video } from "../../ui/icons.tsx"
import type { Adding } from "../Action.ts"
import { privateSpace } from "../spaces.ts"

const upload =
  (kind: Pickable): Adding["run"] =>
  async ({ space, folder, done }) => {
    // A falsy result leaves done uncalled, so a sheet that passed its close as done stays open.
    if (await uploadPicked(kind, { folder, isPrivate: space === privateSpace })) done()
  }

export const image: Adding = { label: () => S.uploadphoto, icon: Picture, tone: "blue", run: upload("image") }
export const video: Adding = { label: () => S.uploadvideo, icon: Video, tone: "orange", run: upload("video") }
export const document: Adding = { label: () => S.uploaddoc, icon: Document, tone: "green", run: upload("document") }
export const audio: Adding = { label: () => S.uploadaudio, icon: Music, tone: "violet", run: upload("audio") }
/**
 * Differs from document in its label alone.
 */
export const anyFile: Adding = { ...document, label: () => S.uploadfiles }
