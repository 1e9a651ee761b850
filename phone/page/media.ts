/*
 * Gives each media session a fresh short id and builds addresses from it and the file key.
 */
import type { Media } from "../contract.ts"
import { call, fileKey } from "./link.ts"

export function createMedia(): Media {
  let id = "none"
  return {
    async useSession(session) {
      id = crypto.randomUUID().slice(0, 8)
      await call("useMedia", session && { ...session, id })
    },
    // The path must begin with a slash: "/a b" adds "/a%20b" after the id.
    url: (path) => `/media/${fileKey}/${id}${path.split("/").map(encodeURIComponent).join("/")}`,
  }
}
