import { makeAutoObservable } from "mobx"
import { Selection } from "../../ui/Selection.ts"
import { NasList } from "../NasList.ts"
import { memberKey, readMembers, type Member, type MemberKind, type Origin } from "./members.ts"

/** The accounts of a NAS as one folder knows them: users and groups, each local or of a domain. */
export class FolderMembers {
  /** Which of the two lists is shown. */
  kind: MemberKind = "user"
  readonly origins: Record<MemberKind, Origin> = { user: "local", group: "local" }
  readonly selection = new Selection<Member>(memberKey)
  private readonly lists = new Map<string, NasList<Member>>()

  constructor(readonly folder: string) {
    makeAutoObservable<FolderMembers, "lists">(this, { folder: false, selection: false, lists: false })
  }

  list(kind = this.kind) {
    const origin = this.origins[kind]
    const name = `${kind} ${origin}`
    let list = this.lists.get(name)
    if (!list) {
      list = new NasList((signal) => readMembers(this.folder, kind, origin, signal))
      this.lists.set(name, list)
    }
    return list
  }

  show(kind: MemberKind) {
    this.kind = kind
  }

  /** Ticks in the list that gives way are gone. */
  chooseOrigin(origin: Origin) {
    this.origins[this.kind] = origin
  }

  load = () => Promise.all([this.list("user").load(), this.list("group").load()])
}
