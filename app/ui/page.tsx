import { createContext, Suspense, use, useContext, useLayoutEffect, type ReactNode } from "react"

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

/** The code of a page did not arrive; the next drawing fetches it again once `forget` was called. */
export class PageNotLoaded extends Error {
  constructor(
    readonly forget: () => void,
    cause: unknown,
  ) {
    super("The page could not be loaded", { cause })
  }
}

/** A page whose code is fetched when it is first opened. */
export function lazyPage<Args = void, Result = void>(load: () => Promise<Page<Args, Result>>): Page<Args, Result> {
  let loading: Promise<Page<Args, Result>> | undefined
  const forget = () => (loading = undefined)

  function Loaded({ args, screen }: { args: Args; screen: OpenScreen<Result> }) {
    loading ??= load().catch((cause) => {
      throw new PageNotLoaded(forget, cause)
    })
    const draw = use(loading)
    const takeFocus = useContext(TakeFocus)
    useLayoutEffect(() => takeFocus(), [takeFocus])
    return draw(args, screen)
  }

  return (args, screen) => (
    <Suspense fallback={null}>
      <Loaded args={args} screen={screen} />
    </Suspense>
  )
}
