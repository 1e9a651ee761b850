/*
 * Boots the app in a fixed order: the phone, the routes, the first render, and `startUp` once
 * MyApp is handed to React.
 */
import { createRoot } from "react-dom/client"
import { createPhone } from "../phone/page/phone.ts"
import { MyApp } from "./MyApp.tsx"
import { runOn } from "./phone.ts"
import { registerRoutes } from "./ui/routeMap.ts"
import { routes } from "./routes.tsx"
import { startUp } from "./startUp.ts"
import "./ui/theme.css"
import "./ui/base.css"

runOn(await createPhone())
registerRoutes(routes)
createRoot(document.getElementById("app")!).render(<MyApp />)
await startUp()
