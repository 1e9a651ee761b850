import { LoginPage } from "./start/LoginPage.tsx"
import { lazyPage } from "./ui/page.tsx"
import type { RouteMap } from "./ui/routeMap.ts"

/** The only place that knows all screens. Those behind the sign-in are fetched when they are first opened. */
export const routes: RouteMap = {
  loginPage: LoginPage,
  logon: lazyPage(async () => (await import("./start/account/LogonPage.tsx")).LogonPage),
  forgetPasswd: lazyPage(async () => (await import("./start/account/ForgetPasswdPage.tsx")).ForgetPasswdPage),
  surelogoff: lazyPage(async () => (await import("./start/account/SureLogoffPage.tsx")).SureLogoffPage),
  selectDevice: lazyPage(async () => (await import("./device/list/SelectDevice.tsx")).selectDevice),
  welcomePage: lazyPage(async () => (await import("./device/list/WelcomePage.tsx")).welcomePage),
  autoFindDevicePage: lazyPage(async () => (await import("./device/add/autoFindDevicePage.tsx")).autoFindDevicePage),
  findDevice: lazyPage(async () => (await import("./device/add/FindDevicePage.tsx")).FindDevicePage),
  addWayPage: lazyPage(async () => (await import("./device/add/LanAdditionPage.tsx")).AddWayPage),
  lanAddition: lazyPage(async () => (await import("./device/add/LanAdditionPage.tsx")).LanAdditionPage),
  registerAddition: lazyPage(async () => (await import("./device/add/RegisterAddPage.tsx")).RegisterAddPage),
  scanAddition: lazyPage(async () => (await import("./device/add/ScanAdditionPage.tsx")).ScanAdditionPage),
  addSuccess: lazyPage(async () => (await import("./device/add/AddSuccessPage.tsx")).AddSuccessPage),
  homePage: lazyPage(async () =>
    (await import("./home/HomePage.tsx")).homePage({
      files: lazyPage(async () => (await import("./files/SpacePage.tsx")).SpacePage),
      albums: lazyPage(async () => (await import("./albums/AlbumRoute.tsx")).AlbumRoute),
      me: lazyPage(async () => (await import("./me/MySelfRoute.tsx")).MySelfRoute),
    }),
  ),
  personSpaceCollect: lazyPage(async () => (await import("./files/favourites/FavouritesPage.tsx")).personSpaceCollect),
  personShareDetail: lazyPage(async () => (await import("./files/sharing/shareDetails.tsx")).personShareDetailPage),
  teamShareDetail: lazyPage(async () => (await import("./files/sharing/shareDetails.tsx")).teamShareDetailPage),
  album: lazyPage(async () => (await import("./albums/AlbumInnerPage.tsx")).AlbumInnerPage),
  openPhotoPage: lazyPage(async () => (await import("./files/viewers/OpenPhotoPage.tsx")).OpenPhotoPage),
  openAllPhotoPage: lazyPage(async () => (await import("./files/viewers/OpenPhotoPage.tsx")).OpenAllPhotoPage),
  playVideo: lazyPage(async () => (await import("./files/viewers/VideoPlayerScreen.tsx")).VideoPlayerScreen),
  searchPage: lazyPage(async () => (await import("./search/SearchPage.tsx")).SearchPage),
  searchAll: lazyPage(async () => (await import("./search/nameSearchPage.tsx")).SearchAll),
  shareSearchAll: lazyPage(async () => (await import("./search/nameSearchPage.tsx")).shareSearchAll),
  teamsearchAll: lazyPage(async () => (await import("./search/nameSearchPage.tsx")).teamSearchAll),
  privateSearchAll: lazyPage(async () => (await import("./search/nameSearchPage.tsx")).privateSearchAll),
  searchType: lazyPage(async () => (await import("./search/kindSearchPage.tsx")).SearchType),
  personSearchType: lazyPage(async () => (await import("./search/kindSearchPage.tsx")).personSearchType),
  TeamsearchType: lazyPage(async () => (await import("./search/kindSearchPage.tsx")).teamSearchType),
  TransferPage: lazyPage(async () => (await import("./transferList/TransferListPage.tsx")).TransferListPage),
  openNas: lazyPage(async () => (await import("./device/power/openNasPage.tsx")).openNasPage),
  closeNas: lazyPage(async () => (await import("./device/power/closeNasPage.tsx")).closeNasPage),
  reopenNas: lazyPage(async () => (await import("./device/power/reopenNasPage.tsx")).reopenNasPage),
  modifyPasswd: lazyPage(async () => (await import("./me/ModifyPasswdPage.tsx")).ModifyPasswdPage),
  firstCreatePoolPage: lazyPage(
    async () => (await import("./device/storage/firstCreatePoolPage.tsx")).firstCreatePoolPage,
  ),
  about: lazyPage(async () => (await import("./me/AboutPage.tsx")).AboutPage),
}
