import type { ReactNode } from "react"
import { ConfirmDialog, NoticeDialog, type Question } from "./ConfirmDialog.tsx"
import { OptionSheet, type Options } from "./OptionSheet.tsx"
import { overlays, type OpenOverlay, type OverlayOptions } from "./overlayStack.ts"
import { Spinner } from "./Spinner.tsx"
import { WaitBox } from "./WaitBox.tsx"

/** Opens a sheet from the bottom edge. Resolves with what it is closed with, or undefined when it is dismissed. */
export function sheet<Result = void>(draw: (sheet: OpenOverlay<Result>) => ReactNode, options?: OverlayOptions) {
  return overlays.add("sheet", draw, options).result
}

/** Opens a box in the middle of the screen, with the same result as a sheet. */
export function dialog<Result = void>(draw: (dialog: OpenOverlay<Result>) => ReactNode, options?: OverlayOptions) {
  return overlays.add("dialog", draw, options).result
}

/** True only when the user agreed. */
export async function confirm(question: Question) {
  return (await ask(question)) === true
}

/** For two ways to go on: true for `ok`, false for `cancel`, undefined when the user took neither. */
export function ask(question: Question) {
  return dialog<boolean>((box) => <ConfirmDialog {...question} answer={box.close} />)
}

/** Something the user has to have read. */
export function notice(text: string, title?: string) {
  return dialog((box) => <NoticeDialog text={text} title={title} close={box.close} />)
}

/** A sheet of choices; undefined when none was taken. */
export function choose<Value>(options: Options<Value>) {
  return sheet<Value>((choices) => <OptionSheet {...options} choose={choices.close} />)
}

/**
 * Holds the screen until the handle is closed. The spinner shows only when that takes a while; the user can't end it
 * without `onCancel`.
 */
export function wait(onCancel?: () => void): { close(): void } {
  const overlay = overlays.add("wait", () => (onCancel ? <WaitBox onCancel={onCancel} /> : <Spinner />))
  return { close: overlay.dismiss }
}
