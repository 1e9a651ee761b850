import { observer } from "mobx-react-lite"
import { useLayoutEffect, useRef, useState } from "react"
import { createPortal } from "react-dom"
import { S } from "../texts/S.ts"
import { Check } from "./icons.tsx"
import { dialogElements } from "./OverlayLayer.tsx"
import { overlays } from "./overlayStack.ts"
import styles from "./ToastLayer.module.css"
import { toastBoard, type Toast } from "./toasts.ts"

/**
 * An open dialog makes everything outside it dead to taps and screen readers,
 * so the toasts stand inside the one in front.
 */
export const ToastLayer = observer(function ToastLayer() {
  const { front } = overlays
  const [host, setHost] = useState<HTMLElement>(document.body)
  useLayoutEffect(() => setHost((front && dialogElements.get(front)) ?? document.body), [front])
  return createPortal(<Toasts />, host)
})

const Toasts = observer(function Toasts() {
  const layer = useRef<HTMLOutputElement>(null)
  const { plain, done, transfer } = toastBoard

  // Always there, even when empty: screen readers announce only what appears in a place they know.
  useLayoutEffect(() => layer.current?.showPopover(), [])

  return (
    <output ref={layer} popover="manual" className={styles.layer}>
      {plain && <Bubble key={plain.key} toast={plain} className={styles.plain} />}
      {done && (
        <div key={done.key} className={`${styles.toast} ${styles.done}`} data-place={done.place}>
          <Check className={styles.check} />
          {done.text}
        </div>
      )}
      {transfer && <Bubble key={transfer.key} toast={transfer} className={styles.transfer} />}
    </output>
  )
})

function Bubble({ toast, className }: { toast: Toast; className?: string }) {
  return (
    <div className={`${styles.toast} ${className}`} data-place={toast.place}>
      {toast.text}
      {toast.onTap && (
        <button
          type="button"
          onClick={() => {
            toastBoard.hide(toast.key)
            toast.onTap?.()
          }}
        >
          {S.Clicktoview}
        </button>
      )}
    </div>
  )
}
