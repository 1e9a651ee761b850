import { action, makeObservable, observableRef } from "mobx"

type ToastPlace = "top" | "middle" | "bottom"

export interface Toast {
  key: number
  text: string
  place: ToastPlace
  /** What a tap on "Tap to View" does; only the transfer notice has one. */
  onTap?: () => void
}

/** One of each kind at a time: a newer one takes the place of the older and stays its full time. */
class ToastBoard {
  plain: Toast | null = null
  done: Toast | null = null
  transfer: Toast | null = null
  private shown = 0

  constructor() {
    makeObservable(this, {
      plain: observableRef,
      done: observableRef,
      transfer: observableRef,
      show: action,
      hide: action,
    })
  }

  show(kind: "plain" | "done" | "transfer", toast: Omit<Toast, "key">, seconds: number) {
    const key = ++this.shown
    this[kind] = { ...toast, key }
    setTimeout(() => this.hide(key), seconds * 1000)
  }

  hide(key: number) {
    for (const kind of ["plain", "done", "transfer"] as const) if (this[kind]?.key === key) this[kind] = null
  }
}

export const toastBoard = new ToastBoard()

/** A short message that needs no answer. */
export function toast(text: string, place: ToastPlace = "top", seconds = 2.5) {
  toastBoard.show("plain", { text, place }, seconds)
}

/** Something the user did has worked: a check mark and a line of text. */
export function doneToast(text: string) {
  toastBoard.show("done", { text, place: "middle" }, 2.5)
}

/** A transfer has started; a tap leads to it. */
export function transferToast(text: string, onTap: () => void) {
  toastBoard.show("transfer", { text, place: "bottom", onTap }, 3)
}
