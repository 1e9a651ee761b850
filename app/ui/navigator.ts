import { action, computed, makeObservable, observableShallow } from "mobx"
import { BackHandlers } from "./BackHandlers.ts"
import type { ArgumentsOf, OpenScreen, Page } from "./page.tsx"
import { routePage, type ArgsOf, type ResultOf, type RouteMap } from "./routeMap.ts"

let screensSoFar = 0

/** One page on the stack, with the arguments it was opened with. */
export class StackedScreen<Args = any, Result = any> implements OpenScreen<Result> {
  /** Grows from the bottom of the stack to its top. */
  readonly key = ++screensSoFar
  readonly backHandlers = new BackHandlers()
  /** Called once when the screen leaves the stack. */
  readonly whenGone = new Set<() => void>()
  readonly result: Promise<Result | undefined>
  private settle!: (result: Result | undefined) => void

  constructor(
    readonly page: Page<Args, Result>,
    readonly args: Args,
    readonly arrives: "slides" | "fades",
    private readonly stack: ScreenStack,
  ) {
    this.result = new Promise((resolve) => (this.settle = resolve))
  }

  readonly close = (result?: Result) => {
    if (this.stack.drop([this])) this.settle(result)
  }

  dismissed() {
    this.settle(undefined)
    for (const listener of this.whenGone) listener()
    this.whenGone.clear()
  }
}

export class ScreenStack {
  /** From the first screen to the one in front. */
  screens: StackedScreen[] = []
  /** Closed, but still on their way out of sight. */
  leaving: StackedScreen[] = []

  constructor() {
    makeObservable(this, {
      screens: observableShallow,
      leaving: observableShallow,
      top: computed,
      put: action,
      drop: action,
      forget: action,
    })
  }

  get top(): StackedScreen | undefined {
    return this.screens.at(-1)
  }

  /** Resolves when the page closes: with its result, or with undefined when it was dismissed. */
  open<Args, Result>(page: Page<Args, Result>, ...[args]: ArgumentsOf<Args>): Promise<Result | undefined> {
    return this.put(page, args as Args, "slides", [])
  }

  openRoute<Name extends keyof RouteMap>(
    name: Name,
    ...args: ArgumentsOf<ArgsOf<Name>>
  ): Promise<ResultOf<Name> | undefined> {
    return this.open(routePage(name) as Page<ArgsOf<Name>, ResultOf<Name>>, ...args)
  }

  replaceTop<Args, Result>(page: Page<Args, Result>, ...[args]: ArgumentsOf<Args>): Promise<Result | undefined> {
    return this.put(page, args as Args, "fades", this.screens.slice(-1))
  }

  replaceAll<Args, Result>(page: Page<Args, Result>, ...[args]: ArgumentsOf<Args>): Promise<Result | undefined> {
    return this.put(page, args as Args, "fades", [...this.screens])
  }

  popToFirst() {
    this.drop(this.screens.slice(1))
  }

  /** Closes the top screen without a result; the first screen stays. */
  back() {
    if (this.screens.length < 2) return false
    this.top?.close()
    return true
  }

  put<Args, Result>(
    page: Page<Args, Result>,
    args: Args,
    arrives: "slides" | "fades",
    replaced: StackedScreen[],
  ): Promise<Result | undefined> {
    const screen = new StackedScreen(page, args, arrives, this)
    this.screens.push(screen)
    this.drop(replaced)
    return screen.result
  }

  drop(gone: StackedScreen[]) {
    const dropped = gone.filter((screen) => this.screens.includes(screen))
    const rest = this.screens.filter((screen) => !dropped.includes(screen))
    // There is always something to look at: the last screen can only be replaced.
    if (!dropped.length || !rest.length) return false
    this.screens = rest
    this.leaving.push(...dropped)
    // A closing screen settles its own result first; promises keep their first value.
    queueMicrotask(() => dropped.forEach((screen) => screen.dismissed()))
    return true
  }

  /** The screen is out of sight. */
  forget(screen: StackedScreen) {
    this.leaving = this.leaving.filter((other) => other !== screen)
  }
}

export const navigator = new ScreenStack()
