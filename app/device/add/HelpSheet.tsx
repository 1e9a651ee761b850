/*
 * Shows the preparations for a search in a sheet and turns the way it was closed into a yes or no.
 * The caller starts the new search itself; nothing here does.
 */
import { gate } from "../../session/gate.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { sheet } from "../../ui/overlays.tsx"
import { SheetBody, SheetFooter, SheetHeader } from "../../ui/SheetHeader.tsx"
import styles from "./add.module.css"
import { Preparations } from "./Preparations.tsx"

/** Nothing was found: what may be the reason? True when the user wants to search again. */
export async function showHelp() {
  // Closing by the header gives undefined, which the comparison turns into false.
  return (await sheet<boolean>(({ close }) => <Help close={close} />, { tapOutside: false })) === true
}

/**
 * The footer button closes with true only if the "wifi" gate lets it through; otherwise the sheet
 * stays open.
 */
function Help({ close }: { close: (again?: boolean) => void }) {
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
        <Button wide onClick={() => gate("wifi") && close(true)}>
          {S.searchAgain}
        </Button>
      </SheetFooter>
    </>
  )
}
