/*
 * Gives each overlay in `overlays.drawn` a modal dialog element and keeps that element in step
 * with the overlay stack. While an overlay is shown, its dialog is open and listed in
 * `dialogElements`; when it no longer is, the effect's cleanup closes the dialog. Once `open` is
 * false, a timer has the stack forget the overlay, which ends its drawing. The frame passes an id
 * down by context, so that an OverlayTitle anywhere in the content names the dialog.
 */
import { observer } from "mobx-react-lite"
import { createContext, useContext, useEffect, useId, useLayoutEffect, useRef, type ReactNode } from "react"
import { BackScope, goBack } from "./goBack.ts"
import { label } from "./labels.ts"
import styles from "./OverlayLayer.module.css"
import { overlays, type Overlay } from "./overlayStack.ts"
import { useDragToClose } from "./useDragToClose.ts"

export const OverlayLayer = observer(function OverlayLayer() {
  return overlays.drawn.map((overlay) => <OverlayFrame key={overlay.key} overlay={overlay} />)
})

const TitleId = createContext<string | undefined>(undefined)

/** A heading that also gives its sheet or dialog a name for screen readers. */
export function OverlayTitle({ children, className }: { children: ReactNode; className?: string }) {
  return (
    <h2 id={useContext(TitleId)} className={`${styles.title} ${className ?? ""}`}>
      {children}
    </h2>
  )
}

/** The element of each dialog on the page, so that toasts can be shown in the one in front. */
export const dialogElements = new WeakMap<Overlay, HTMLDialogElement>()

const OverlayFrame = observer(function OverlayFrame({ overlay }: { overlay: Overlay }) {
  const element = useRef<HTMLDialogElement>(null)
  const titleId = useId()
  const isShown = overlays.isShown(overlay)
  const drag = useDragToClose(element, overlay.dismiss)
  const { kind, options } = overlay

  useLayoutEffect(() => {
    const dialog = element.current
    if (!dialog || !isShown) return
    // Registered in a layout effect because ToastLayer looks the element up in its own. Navigator
    // draws that layer after this one, so within one commit the entry is there in time.
    dialogElements.set(overlay, dialog)
    dialog.showModal()
    const first = dialog.querySelector<HTMLElement>("[data-first-focus]") ?? dialog
    first.focus()
    return () => dialog.close()
  }, [isShown, overlay])

  useEffect(() => {
    if (overlay.open) return
    // The overlay stays drawn for 340 ms after it closes; opening it again within that time
    // cancels the timer.
    const timer = setTimeout(() => overlays.forget(overlay), 340)
    return () => clearTimeout(timer)
  }, [overlay, overlay.open])

  return (
    <dialog
      ref={element}
      className={`${styles.overlay} ${styles[kind]}`}
      tabIndex={-1}
      aria-labelledby={titleId}
      aria-busy={kind === "wait" || undefined}
      onCancel={(event) => {
        // The browser would otherwise close the dialog by itself, while `isShown` still said it
        // was open. The request goes through goBack instead, like the Escape key in Navigator.
        event.preventDefault()
        goBack()
      }}
    >
      <BackScope value={overlay.backHandlers}>
        <TitleId value={titleId}>
          <div className={styles.content}>
            {kind === "sheet" && <div className={styles.grip} {...drag} />}
            {overlay.draw(overlay)}
          </div>
        </TitleId>
      </BackScope>
      {kind !== "wait" && options.tapOutside !== false && (
        <button
          type="button"
          className={styles.beside}
          tabIndex={-1}
          aria-label={label("close")}
          onClick={overlay.dismiss}
        />
      )}
    </dialog>
  )
})
