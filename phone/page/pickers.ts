/*
 * Lets the user choose files with the browser's file input and hands out small descriptions in
 * place of the files. `pick` keeps each chosen file under a fresh id, and `pickedFile` turns that
 * id back into the file when its content is needed. The map lives in memory, so an id from before
 * a reload makes `pickedFile` throw.
 */
import type { PhoneFile, PickKind } from "../contract.ts"
import { showSystemDialog } from "./dialogs.ts"
import { say } from "./words.ts"

/** What was picked, until the page closes. */
const picked = new Map<string, File>()

export function pickedFile({ id, name }: PhoneFile): File {
  const file = picked.get(id)
  if (!file) throw new Error(`${name} was not picked in this run of the app.`)
  return file
}

export function pick({ type, most, accept }: PickKind): Promise<PhoneFile[]> {
  const input = document.createElement("input")
  input.type = "file"
  input.multiple = most > 1
  input.accept = accept?.map((ending) => `.${ending}`).join() ?? (type === "document" ? "" : `${type}/*`)
  input.hidden = true
  document.body.append(input)
  return new Promise((resolve) => {
    const close = async () => {
      input.remove()
      const files = [...(input.files ?? [])]
      // A phone's own picker ticks no more than this; the browser's does.
      if (files.length > most)
        await showSystemDialog(
          say(`Up to ${most} files at a time`, `一次最多选择${most}个文件`),
          { ok: say("OK", "好") },
          [say(`The first ${most} have been picked.`, `已选择前${most}个。`)],
        )
      resolve(files.slice(0, most).map(remember))
    }
    input.addEventListener("change", close)
    // Without this event a closed dialog would leave the promise pending; with it, the caller gets
    // an empty array.
    input.addEventListener("cancel", close)
    input.click()
  })
}

function remember(file: File): PhoneFile {
  const id = crypto.randomUUID()
  picked.set(id, file)
  const preview = file.type.startsWith("image/") ? URL.createObjectURL(file) : undefined
  return { id, name: file.name, size: file.size, preview }
}
