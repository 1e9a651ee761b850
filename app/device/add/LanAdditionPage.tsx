/*
 * Two pages that lead up to a search: the first offers the ways to add a device, the second lists
 * the preparations for the local network. The search page opens only when the "wifi" gate agrees
 * at the tap. The first page names the second before that constant is set, which works because the
 * tap handler reads it later.
 */
import { gate } from "../../session/gate.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { Wifi } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { page } from "../../ui/page.tsx"
import { Rows, SettingsRow } from "../../ui/rows.tsx"
import { Card, Screen } from "../../ui/Screen.tsx"
import styles from "./add.module.css"
import { FindDevicePage } from "./FindDevicePage.tsx"
import { ByCode } from "./HandAddition.tsx"
import { Preparations } from "./Preparations.tsx"

/** The three ways to add a device. */
export const AddWayPage = page(() => (
  <Screen title={S.selAddWay}>
    <Rows>
      <SettingsRow
        icon={Wifi}
        title={S.lanAdd}
        note={S.lanAddInfo}
        onTap={() => void navigator.open(LanAdditionPage)}
      />
      <ByCode />
    </Rows>
  </Screen>
))

/** How to set the device up before the search on the local network. */
export const LanAdditionPage = page(() => (
  <Screen
    title={S.lanAdd}
    bottom={
      <Button wide onClick={() => gate("wifi") && void navigator.open(FindDevicePage)}>
        {S.startFind}
      </Button>
    }
  >
    <p className={styles.count}>{S.lanFindNote}</p>
    <Card>
      <Preparations />
    </Card>
  </Screen>
))

/**
 * Types only: this ties the route names to the arguments of their pages and leaves nothing at run
 * time.
 */
declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    addWayPage: typeof AddWayPage
    lanAddition: typeof LanAdditionPage
  }
}
