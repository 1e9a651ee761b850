import { useEffect, useState } from "react"
import { busy } from "../../session/busy.ts"
import { refreshDevices } from "../../session/refresh.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { Success } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { page, type OpenScreen } from "../../ui/page.tsx"
import { routePage } from "../../ui/routeMap.ts"
import { Screen } from "../../ui/Screen.tsx"
import styles from "./add.module.css"
import type { AddingArgs } from "./autoFindDevicePage.tsx"

/** A device has joined the account. The user is led away from the adding pages by and by, or at a tap. */
export const AddSuccessPage = page<AddingArgs>((args, screen) => <AddSuccess {...args} screen={screen} />)

function AddSuccess({ isWelcome, screen }: AddingArgs & { screen: OpenScreen }) {
  const [seconds, setSeconds] = useState(5)
  const [isCounting, setCounting] = useState(true)
  useEffect(() => {
    if (!isCounting) return
    if (seconds === 0) return leave(screen)
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000)
    return () => clearTimeout(timer)
  }, [seconds, isCounting, screen])

  const skip = async () => {
    setCounting(false)
    if (!isWelcome) leave(screen)
    else await toDeviceList()
  }
  return (
    <Screen title={S.addSuccess}>
      <AddedPicture>
        {isCounting && <p>{seconds < 2 ? S.jumpAfter(seconds) : S.jumpAfters(seconds)}</p>}
        <Button look="quiet" onClick={skip}>
          {S.jumpNow}
        </Button>
      </AddedPicture>
    </Screen>
  )
}

export function AddedPicture({ children }: { children?: React.ReactNode }) {
  return (
    <output className={styles.added}>
      <Success size={84} />
      <b>{S.addSuccess}</b>
      {children}
    </output>
  )
}

/** The list opens once it knows the new device. */
export async function toDeviceList() {
  if (await busy(refreshDevices)) void navigator.replaceAll(routePage("selectDevice"))
}

/** Back to before the adding: this page goes, and the one that led to it. */
function leave(screen: OpenScreen) {
  if (screen !== navigator.top) return
  navigator.back()
  navigator.back()
}

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    addSuccess: typeof AddSuccessPage
  }
}
