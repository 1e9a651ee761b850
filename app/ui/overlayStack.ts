import { action, computed, makeObservable, observable, observableShallow } from "mobx"
import type { ReactNode } from "react"
import { BackHandlers } from "./BackHandlers.ts"
import { navigator, type ScreenStack, type StackedScreen } from "./navigator.ts"

/** What the content of a sheet or dialog can do with it. */
export interface OpenOverlay<Result = void> {
  close(result?: Result): void
}

export interface OverlayOptions {
  /** Whether a tap beside it closes it. True when absent. */
  tapOutside?: boolean
}

type OverlayKind = "dialog" | "sheet" | "wait"
type Draw<Result> = (overlay: OpenOverlay<Result>) => ReactNode

let overlaysSoFar = 0

export class Overlay<Result = any> implements OpenOverlay<Result> {
  readonly key = ++overlaysSoFar
  readonly backHandlers = new BackHandlers()
  readonly result: Promise<Result | undefined>
  private settle!: (result: Result | undefined) => void
  open = true

  constructor(
    readonly kind: OverlayKind,
    readonly draw: Draw<Result>,
    readonly options: OverlayOptions,
    /** It goes when this screen goes, and hides while another stands above. A wait belongs to no screen. */
    readonly screen: StackedScreen | undefined,
  ) {
    makeObservable(this, { open: observable, shut: action })
    this.result = new Promise((resolve) => (this.settle = resolve))
    screen?.whenGone.add(this.dismiss)
  }

  readonly close = (result?: Result) => {
    if (!this.open) return
    this.shut()
    this.settle(result)
  }

  readonly dismiss = () => this.close()

  shut() {
    this.open = false
    this.screen?.whenGone.delete(this.dismiss)
  }

  /** The back key. Nothing but its own handle ends a wait, unless what it shows has a way out. */
  goBack() {
    if (!this.backHandlers.handle() && this.kind !== "wait") this.dismiss()
  }
}

class OverlayStack {
  /** Oldest first; closed ones stay until they are out of sight. */
  drawn: Overlay[] = []

  constructor(private readonly screens: Pick<ScreenStack, "top">) {
    makeObservable(this, { drawn: observableShallow, front: computed, add: action, forget: action })
  }

  isShown(overlay: Overlay) {
    return overlay.open && (!overlay.screen || overlay.screen === this.screens.top)
  }

  /** The one that the user has before them. */
  get front() {
    return this.drawn.findLast((overlay) => this.isShown(overlay))
  }

  add<Result>(kind: OverlayKind, draw: Draw<Result>, options: OverlayOptions = {}): Overlay<Result> {
    const overlay = new Overlay(kind, draw, options, kind === "wait" ? undefined : this.screens.top)
    this.drawn.push(overlay)
    return overlay
  }

  forget(overlay: Overlay) {
    this.drawn = this.drawn.filter((other) => other !== overlay)
  }
}

export const overlays = new OverlayStack(navigator)
