import { S } from "../texts/S.ts"
import { navigator } from "../ui/navigator.ts"
import { transferToast } from "../ui/toasts.ts"

type Direction = "upload" | "download"

/** Transfers have set off; a tap on the notice shows them. */
export function announce(direction: Direction) {
  const isUpload = direction === "upload"
  transferToast(isUpload ? S.uploading : S.downloading, () => openTransferList(isUpload ? 0 : 1))
}

/** 0: uploads, 1: downloads. */
export function openTransferList(tab: 0 | 1) {
  void navigator.openRoute("TransferPage", tab)
}
