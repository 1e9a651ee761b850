import { observer } from "mobx-react-lite"
import { Starting } from "./Starting.tsx"
import { navigator } from "./ui/navigator.ts"
import { Navigator } from "./ui/NavigatorView.tsx"
import { Screen } from "./ui/Screen.tsx"
import { EmptyState } from "./ui/EmptyState.tsx"

/** The root of everything on the screen. */
export const MyApp = observer(function MyApp() {
  return (
    <>
      <Navigator errorView={ErrorPage} />
      {!navigator.top && <Starting />}
    </>
  )
})

/** Stands in place of a screen that can't be drawn. The rest of the app goes on. */
function ErrorPage() {
  return (
    <Screen title="发生错误">
      <EmptyState picture="failure" text="当前页报错，请重新加载" />
    </Screen>
  )
}
