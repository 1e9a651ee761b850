import { observer } from "mobx-react-lite"
import { page } from "../ui/page.tsx"
import { useSwipe } from "../ui/useSwipe.ts"
import styles from "./AlbumRoute.module.css"
import { albums } from "./albums.ts"
import { OwnAlbums } from "./OwnAlbums.tsx"
import { SharedAlbums } from "./SharedAlbums.tsx"

/** The Albums tab: the user's own albums and, one swipe away, those that are shared. */
export const AlbumRoute = page(() => <CurrentTab />)

const CurrentTab = observer(function CurrentTab() {
  const place = albums()
  const swipe = useSwipe({ onSwipe: (step) => place.show(step > 0 ? "shared" : "own") })
  return (
    <div className={styles.tabs} {...swipe}>
      {place.tab === "own" ? <OwnAlbums /> : <SharedAlbums />}
    </div>
  )
})
