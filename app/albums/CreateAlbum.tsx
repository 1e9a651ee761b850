/*
 * A form that asks for a kind and a name and creates an album from them on the NAS. The name is
 * checked at each drawing, but a mistake is shown only after the user has typed or tried to
 * submit. On success the form closes and the change of the album folder is announced, so that open
 * lists can read it again.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { findRoot } from "../files/listFolder.ts"
import { albumSpace } from "../files/spaces.ts"
import { nas } from "../nas/APIManger.ts"
import { folderChanged } from "../nas/folderChanges.ts"
import { AlbumType } from "../nas/records.ts"
import { busy } from "../session/busy.ts"
import { S } from "../texts/S.ts"
import { TextField } from "../ui/fields.tsx"
import { FormPage } from "../ui/FormPage.tsx"
import { Check } from "../ui/icons.tsx"
import { fileNameValidator } from "../ui/nameRules.ts"
import { page } from "../ui/page.tsx"
import { toast } from "../ui/toasts.ts"
import { albumKinds, kindTitle, type AlbumKind } from "./Album.ts"
import { AlbumCover } from "./AlbumCover.tsx"
import styles from "./CreateAlbum.module.css"

/** Makes a new album of one of the kinds. */
export const CreateAlbum = page((_, screen) => <NewAlbum close={screen.close} />)

const NewAlbum = observer(function NewAlbum({ close }: { close: () => void }) {
  const [kind, setKind] = useState<AlbumKind>("common")
  const [name, setName] = useState("")
  // Keeps the untouched form from greeting the user with an error about the empty field.
  const [isChecked, setChecked] = useState(false)
  const mistake = fileNameValidator(name)

  const create = async () => {
    // Makes the mistake visible when the user submits without having typed anything.
    setChecked(true)
    // A mistake ends this before the NAS is asked. A falsy result from busy leaves the form open
    // with its input, so the user can try again.
    if (mistake || !(await busy(() => createAlbum(name, kind)))) return
    close()
    toast(S.createSus)
  }
  return (
    <FormPage title={S.createAlbum} submit={S.create} onSubmit={() => void create()}>
      <div className={styles.kinds} role="radiogroup">
        {albumKinds.map((one) => (
          <label key={one}>
            <input type="radio" name="kind" checked={one === kind} onChange={() => setKind(one)} />
            <span className={styles.cover}>
              <AlbumCover album={{ kind: one, cover: "" }} />
            </span>
            {kindTitle(one)}
            <Check size={14} />
          </label>
        ))}
      </div>
      <TextField
        value={name}
        label={S.albumName}
        hint={S.onlyPrint}
        before={<b className={styles.label}>{S.albumName}</b>}
        error={isChecked ? mistake : undefined}
        clearable
        firstFocus
        onChange={(text) => {
          setName(text)
          setChecked(true)
        }}
      />
    </FormPage>
  )
})

/**
 * Finds the root first, because the NAS wants the parent folder along with the name. Listeners are
 * told after the call has succeeded; if it throws, nothing is announced. The result true lets the
 * caller tell a finished run from one that gave nothing.
 */
export async function createAlbum(name: string, kind: AlbumKind) {
  const root = await findRoot(albumSpace)
  const body = { dir_path: root, album_type: AlbumType[kind], album_name: name, album_cover: "" }
  await nas.call("POST", "/smartalbum/mkdir", { body })
  folderChanged(root)
  return true
}
