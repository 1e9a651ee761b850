import { createContext, useContext, useEffect, useLayoutEffect, useState, type ReactNode } from "react"

/** What a page can do with the screen it stands on. */
export interface OpenScreen<Result = void> {
  /** Takes this screen off the stack, wherever it stands, and hands the result to whoever opened it. */
  close(result?: Result): void
}

/** A page is a value: what it needs, what it gives back, and how it is drawn. */
export type Page<Args = void, Result = void> = (args: Args, screen: OpenScreen<Result>) => ReactNode

export function page<Args = void, Result = void>(draw: Page<Args, Result>): Page<Args, Result> {
  return draw
}

/** Pages without arguments are opened without any. */
export type ArgumentsOf<Args> = [Args] extends [void] ? [] : undefined extends Args ? [args?: Args] : [args: Args]

/** Gives the focus to whatever on the screen wants it first. */
export const TakeFocus = createContext(() => {})

const fetchers: (() => Promise<unknown>)[] = []

/** One after the other, so that none of them keeps a request of the user's waiting. */
export async function fetchPagesAhead() {
  for (const fetch of fetchers) await fetch().catch(() => {})
}

/** A page whose code is fetched when it is first drawn, or ahead. */
export function lazyPage<Args = void, Result = void>(load: () => Promise<Page<Args, Result>>): Page<Args, Result> {
  let draw: Page<Args, Result> | undefined
  let loading: Promise<void> | undefined
  const fetch = () =>
    (loading ??= load().then(
      (page) => void (draw = page),
      (cause) => {
        loading = undefined
        throw new Error("The page could not be loaded", { cause })
      },
    ))
  fetchers.push(fetch)

  interface Opened {
    args: Args
    screen: OpenScreen<Result>
  }

  // Not with Suspense: that shows nothing for 300 ms, however fast the code arrives.
  function Late(opened: Opened) {
    const [outcome, setOutcome] = useState<"loaded" | Error>()
    const isLoaded = draw !== undefined
    useEffect(() => {
      if (isLoaded) return
      fetch().then(() => setOutcome("loaded"), setOutcome)
    }, [isLoaded])
    if (outcome instanceof Error) throw outcome
    // A hidden tab has no effects yet, and fetches its own all the same.
    if (!isLoaded) fetch().catch(() => {})
    return isLoaded && <Drawn {...opened} />
  }

  function Drawn({ args, screen }: Opened) {
    const takeFocus = useContext(TakeFocus)
    useLayoutEffect(() => takeFocus(), [takeFocus])
    return draw!(args, screen)
  }

  return (args, screen) => <Late args={args} screen={screen} />
}
