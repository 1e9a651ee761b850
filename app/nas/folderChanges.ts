/** Tells whoever shows a folder that something in it has changed on the NAS: an upload, a deletion, a new name. */
const listeners = new Set<(folder: string) => void>()

export function folderChanged(folder: string) {
  for (const listener of listeners) listener(folder)
}

export function onFolderChange(listener: (folder: string) => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
