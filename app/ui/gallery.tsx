/*
 * Starts a gallery of the interface: the address sets the language and the first page, then the
 * navigator is rendered.
 */
import { createRoot } from "react-dom/client"
import { language } from "../texts/language.ts"
import "./theme.css"
import "./base.css"
import { galleryPages, HomePage } from "./gallery/pages.tsx"
import { navigator } from "./navigator.ts"
import { Navigator } from "./NavigatorView.tsx"
import { EmptyState } from "./EmptyState.tsx"

// `?zh` shows Chinese, `?page=files` starts on one page, as for screenshots.
const query = new URLSearchParams(location.search)
// Awaited before anything is rendered, so that the first texts are already in the chosen language.
await language.use(query.has("zh") ? "zh_Hans" : "en")
document.documentElement.style.setProperty("--safe-top", "40px")

void navigator.replaceAll(HomePage)
const asked = galleryPages.find(({ name }) => name === query.get("page"))
// Opened on top of the home page; an unknown or absent name leaves just that.
if (asked) void navigator.open(asked.page)

createRoot(document.getElementById("root")!).render(
  <Navigator
    errorView={({ retry }) => (
      <EmptyState picture="failure" text="This page broke" action={{ label: "Retry", onTap: retry }} />
    )}
  />,
)
