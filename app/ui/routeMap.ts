import type { Page } from "./page.tsx"

/**
 * The pages that other areas may open by name. Each area adds its own:
 *
 *     declare module "../ui/routeMap.ts" {
 *       interface RouteMap { about: typeof AboutPage }
 *     }
 */
// oxlint-disable-next-line typescript/no-empty-object-type
export interface RouteMap {}

export type ArgsOf<Name extends keyof RouteMap> = RouteMap[Name] extends Page<infer Args, any> ? Args : never
export type ResultOf<Name extends keyof RouteMap> = RouteMap[Name] extends Page<any, infer Result> ? Result : never

let routes: Partial<RouteMap> = {}

/** Called once, by the one file that knows all screens. */
export function registerRoutes(table: RouteMap) {
  routes = table
}

export function routePage<Name extends keyof RouteMap>(name: Name): RouteMap[Name] {
  const page = routes[name]
  if (!page) throw new Error(`No page is registered as "${String(name)}"`)
  return page
}
