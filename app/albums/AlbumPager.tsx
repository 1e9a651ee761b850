/*
 * Swipes through the given paths, starting at one of them, under a bar with the name of the
 * current one. The swiper reports each change, which sets the title, and it draws every item with
 * a flag that says whether it is the shown one. That flag is also the key of a video, so a video
 * starts afresh when it comes in or goes out.
 */
import { useState } from "react"
import { nameOf } from "../files/Entry.ts"
import { Photo } from "../files/viewers/OpenPhotoPage.tsx"
import { Swiper } from "../files/viewers/Swiper.tsx"
import { S } from "../texts/S.ts"
import { isVideo } from "../transfers/fileType.ts"
import { IconButton } from "../ui/Button.tsx"
import { goBack } from "../ui/goBack.ts"
import { Back } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import { page } from "../ui/page.tsx"
import { toast } from "../ui/toasts.ts"
import styles from "./AlbumPager.module.css"
import { PagedVideo } from "./PagedVideo.tsx"

/** Shows one picture or video of an album after the other. A tap leaves nothing else on the screen. */
export const AlbumPager = page<AlbumPagerProps>((args) => <Pager {...args} />)

interface AlbumPagerProps {
  paths: readonly string[]
  /**
   * An index into paths, which must hold an entry there, since the title is taken from it.
   */
  first: number
}

const loadFailed = () => toast(S.loadError)

function Pager({ paths, first }: AlbumPagerProps) {
  const [shown, setShown] = useState(paths[first]!)
  const [hasBar, setBar] = useState(true)
  const toggleBar = () => setBar(!hasBar)
  return (
    <main className={styles.pager} data-bare={!hasBar || undefined}>
      <header inert={!hasBar}>
        <IconButton icon={Back} label={label("back")} onClick={goBack} />
        <h1>{nameOf(shown)}</h1>
      </header>
      <Swiper
        items={paths}
        first={first}
        onShow={(path) => {
          // Here shown is still the item being left. Leaving a video brings the bar back; after a
          // photo it stays as the user had it.
          if (isVideo(shown)) setBar(true)
          setShown(path)
        }}
        onEnd={(end) => toast(end === "first" ? S.firstOne : S.lastOne)}
        draw={(path, isShown) =>
          isVideo(path) ? (
            <PagedVideo key={String(isShown)} path={path} isShown={isShown} onTap={toggleBar} onFailure={loadFailed} />
          ) : (
            <button type="button" className={styles.photo} aria-label={nameOf(path)} onClick={toggleBar}>
              <Photo path={path} onFailure={isShown ? loadFailed : undefined} />
            </button>
          )
        }
      />
    </main>
  )
}
