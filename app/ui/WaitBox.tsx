import { S } from "../texts/S.ts"
import { Button } from "./Button.tsx"
import { useBack } from "./goBack.ts"
import { Spinner } from "./Spinner.tsx"

/** Shows that something goes on, and lets the user end it. */
export function WaitBox({ onCancel }: { onCancel: () => void }) {
  useBack(() => {
    onCancel()
    return true
  })
  return (
    <>
      <Spinner />
      <Button look="link" onClick={onCancel}>
        {S.cancel}
      </Button>
    </>
  )
}
