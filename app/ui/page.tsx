import { Suspense, use, type ReactNode } from "react"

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

/** A page whose code is fetched when it is first opened. */
export function lazyPage<Args = void, Result = void>(load: () => Promise<Page<Args, Result>>): Page<Args, Result> {
  let loading: Promise<Page<Args, Result>> | undefined
  let failed = false

  function Loaded({ args, screen }: { args: Args; screen: OpenScreen<Result> }) {
    loading ??= load()
    loading.catch(() => (failed = true))
    return use(loading)(args, screen)
  }

  return (args, screen) => {
    if (failed) loading = undefined
    failed = false
    return (
      <Suspense fallback={null}>
        <Loaded args={args} screen={screen} />
      </Suspense>
    )
  }
}
