import { makeAutoObservable, observableRef, runInAction } from "mobx"
import { hostAndPort } from "../../nas/address.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import type { NewShareLink } from "../../nas/records.ts"
import { phone } from "../../phone.ts"
import { S } from "../../texts/S.ts"
import type { Entry } from "../Entry.ts"

/** How many days a link may live; 0 is for ever. */
export const validities = [
  { days: 7, text: "sevenDays" },
  { days: 14, text: "forteenDays" },
  { days: 30, text: "thirtyDays" },
  { days: 0, text: "allDays" },
] as const

type Validity = (typeof validities)[number]

export type Shared = Pick<Entry, "folder" | "name" | "isFolder">

/** A link under which others can fetch some entries of one folder. */
export class ShareLink {
  validity: Validity = validities[2]
  /** What others have to type; none when empty. */
  code = ""
  private address = ""

  constructor(private readonly entries: readonly Shared[]) {
    makeAutoObservable<ShareLink, "entries">(this, { entries: false, validity: observableRef })
  }

  /** A link keeps the end and the code that it was made with: for others another one has to be made. */
  change(wish: Partial<Pick<ShareLink, "validity" | "code">>) {
    Object.assign(this, wish)
    this.address = ""
  }

  async make() {
    const { entries, code, validity } = this
    const isForEver = validity.days === 0
    const { link_url } = await nas.call("POST", "/filestation/share", {
      body: {
        dir_path: entries[0]!.folder,
        share_files: entries.map(({ name, isFolder }) => ({ file_name: name, file_type: isFolder ? 1 : 0 })),
        expiration: validity.days,
        tm_limit: isForEver ? 1 : 2,
        share_type: code ? 2 : 1,
        passwd: code,
        ac_limit: 0,
        dl_limit: 0,
        begin_time: "",
        end_time: "",
        share_users: [],
      } satisfies NewShareLink,
    })
    runInAction(() => (this.address = `${hostAndPort(APIManger.current.address)}/#${link_url}`))
  }

  /** Puts an invitation with link and code on the clipboard. */
  async copy() {
    if (!this.address) await this.make()
    const code = this.code && ` ${S.sharePasswd}:${this.code}`
    await phone.clipboard.write(S.sharelink + this.address + code)
  }
}
