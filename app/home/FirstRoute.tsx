import { observer } from "mobx-react-lite"
import { APIManger } from "../nas/APIManger.ts"
import { page } from "../ui/page.tsx"
import { Card, Screen } from "../ui/Screen.tsx"

/** The Home tab. */
export const FirstRoute = page(() => <First />)

const First = observer(function First() {
  return (
    <Screen>
      <Card>{APIManger.current.device.deviceName}</Card>
    </Screen>
  )
})
