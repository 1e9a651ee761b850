import { observer } from "mobx-react-lite"
import { APIManger } from "../nas/APIManger.ts"
import { page } from "../ui/page.tsx"
import { Card, Screen } from "../ui/Screen.tsx"

/** The Me tab. */
export const MySelfRoute = page(() => <MySelf />)

const MySelf = observer(function MySelf() {
  return (
    <Screen>
      <Card>{APIManger.current.user}</Card>
    </Screen>
  )
})
