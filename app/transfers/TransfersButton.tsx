import { observer } from "mobx-react-lite"
import { gate } from "../session/gate.ts"
import { S } from "../texts/S.ts"
import { IconButton } from "../ui/Button.tsx"
import { Transfers } from "../ui/icons.tsx"
import { openTransferList } from "./announce.ts"
import { transferEngine } from "./TransferEngine.ts"

/** The way to the transfers, with a dot while some are under way. */
export const TransfersButton = observer(function TransfersButton() {
  return (
    <IconButton
      icon={Transfers}
      label={S.TransformList}
      dot={transferEngine().isActive}
      onClick={() => gate("privacy") && openTransferList(0)}
    />
  )
})
