import { LoginPage } from "./start/LoginPage.tsx"
import type { RouteMap } from "./ui/routeMap.ts"

/** The only place that knows all screens. Those behind the sign-in are fetched when they are first opened. */
export const routes: RouteMap = {
  loginPage: LoginPage,
}
