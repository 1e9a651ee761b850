/*
 * Draws the scan page and leaves all the work to one Scanning object: the camera, the album, the
 * change to typing and the adding itself. The page starts it once it is mounted, and the buttons
 * call it again later. It gets the screen so that it can tell whether the page is still on top,
 * and close it.
 */
import { useEffect, useState } from "react"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { Key, Picture, Scan } from "../../ui/icons.tsx"
import { page, type OpenScreen } from "../../ui/page.tsx"
import { Screen } from "../../ui/Screen.tsx"
import styles from "./add.module.css"
import type { AddingArgs } from "./autoFindDevicePage.tsx"
import { Scanning } from "./Scanning.ts"

/** Adds a NAS to the cloud account by the QR code that stands on it. */
export const ScanAdditionPage = page<AddingArgs>((args, screen) => <ScanAddition args={args} screen={screen} />)

function ScanAddition({ args, screen }: { args: AddingArgs; screen: OpenScreen }) {
  // Kept in state because the object remembers that the camera has opened; a new one on each
  // render would forget it.
  const [scanning] = useState(() => new Scanning(args, screen))
  // begin() returns nothing, so there is no cleanup, and running the effect again does not scan
  // again.
  useEffect(() => scanning.begin(), [scanning])
  return (
    <Screen title={S.scanAdd}>
      <button type="button" className={styles.window} onClick={() => scanning.scan()} aria-label={S.scanAdd}>
        <Scan size={72} />
      </button>
      <p className={styles.scanning}>{S.scanAddInfo}</p>
      <div className={styles.ways}>
        <Button look="quiet" icon={Key} onClick={() => scanning.typeIn()}>
          {S.pprintRegistcode}
        </Button>
        <Button look="quiet" icon={Picture} onClick={() => scanning.fromAlbum()}>
          {S.photos}
        </Button>
      </div>
    </Screen>
  )
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    scanAddition: typeof ScanAdditionPage
  }
}
