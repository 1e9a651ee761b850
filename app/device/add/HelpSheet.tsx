import { phone } from "../../phone.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { sheet } from "../../ui/overlays.tsx"
import { SheetBody, SheetFooter, SheetHeader } from "../../ui/SheetHeader.tsx"
import { toast } from "../../ui/toasts.ts"
import styles from "./add.module.css"
import { Preparations } from "./Preparations.tsx"

/** Nothing was found: what may be the reason? True when the user wants to search again. */
export async function showHelp() {
  return (await sheet<boolean>(({ close }) => <Help close={close} />, { tapOutside: false })) === true
}

function Help({ close }: { close: (again?: boolean) => void }) {
  const again = () => (phone.connectivity.kind() === "wifi" ? close(true) : toast(S.pleaseCheckWIFI))
  return (
    <>
      <SheetHeader title={S.onlyHelp} onClose={() => close()} />
      <SheetBody>
        <div className={styles.helping}>
          <p>{S.lanFindNote}</p>
          <Preparations />
        </div>
      </SheetBody>
      <SheetFooter>
        <Button wide onClick={again}>
          {S.searchAgain}
        </Button>
      </SheetFooter>
    </>
  )
}
