import { LoginPage } from "./start/LoginPage.tsx"
import { lazyPage } from "./ui/page.tsx"
import type { RouteMap } from "./ui/routeMap.ts"

/** The only place that knows all screens. Those behind the sign-in are fetched when they are first opened. */
export const routes: RouteMap = {
  loginPage: LoginPage,
  homePage: lazyPage(async () =>
    (await import("./home/HomePage.tsx")).homePage({
      me: lazyPage(async () => (await import("./me/MySelfRoute.tsx")).MySelfRoute),
    }),
  ),
}
