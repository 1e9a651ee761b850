import { navigator } from "../app/ui/navigator.ts"
import type { Page } from "../app/ui/page.tsx"
import { registerRoutes, type RouteMap } from "../app/ui/routeMap.ts"

/** For tests without a browser: every route leads to an empty page, and the stack reads as the routes' names. */
export function testScreens() {
  const names = new Map<unknown, string>()
  const pages: Record<string, Page> = {}
  const routes = new Proxy(pages, {
    get(_, name: string) {
      pages[name] ??= () => null
      names.set(pages[name], name)
      return pages[name]
    },
  })
  registerRoutes(routes as unknown as RouteMap)
  return {
    start: (name: string) => void navigator.replaceAll(routes[name]!),
    get open() {
      return navigator.screens.map(({ page }) => names.get(page))
    },
  }
}
