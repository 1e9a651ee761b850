import { page } from "../ui/page.tsx"
import { TransferList } from "./TransferList.tsx"

declare module "../ui/routeMap.ts" {
  interface RouteMap {
    TransferPage: typeof TransferListPage
  }
}

/** What is on its way and what has arrived. 0 shows the uploads, 1 the downloads. */
export const TransferListPage = page<0 | 1>((tab) => <TransferList firstTab={tab} />)
