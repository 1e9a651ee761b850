/*
 * Draws a sheet with one button per option and a cancel button in the footer. Both ways out go
 * through `choose`: an option passes its value, cancel passes nothing.
 */
import type { ReactNode } from "react"
import { S } from "../texts/S.ts"
import { Button } from "./Button.tsx"
import { Check, type Icon } from "./icons.tsx"
import styles from "./OptionSheet.module.css"
import { SheetBody, SheetFooter, SheetHeader } from "./SheetHeader.tsx"

interface Option<Value> {
  /**
   * Needs to be something other than undefined, because that is what `choose` receives on cancel.
   */
  value: Value
  label: ReactNode
  /** A second line. */
  note?: ReactNode
  icon?: Icon
  disabled?: boolean
  danger?: boolean
}

export interface Options<Value> {
  title: string
  options: readonly Option<Value>[]
  /** The choice that holds now; it gets a check mark. */
  selected?: Value
}

/**
 * The current option is found with `===`, so an object is marked only if `selected` is that very
 * object, not an equal copy. An undefined `selected` marks nothing, while 0, false or null can be
 * marked like other values.
 */
export function OptionSheet<Value>({ title, options, selected, choose }: OptionSheetProps<Value>) {
  return (
    <>
      <SheetHeader title={title} />
      <SheetBody>
        {options.map((option, place) => (
          <button
            key={place}
            type="button"
            className={styles.option}
            aria-current={(selected !== undefined && option.value === selected) || undefined}
            data-danger={option.danger || undefined}
            disabled={option.disabled}
            onClick={() => choose(option.value)}
          >
            {option.icon && <option.icon size={22} />}
            <span className={styles.words}>
              {option.label}
              {option.note && <small>{option.note}</small>}
            </span>
            {selected !== undefined && option.value === selected && <Check size={20} />}
          </button>
        ))}
      </SheetBody>
      <SheetFooter>
        <Button look="quiet" wide onClick={() => choose()}>
          {S.cancel}
        </Button>
      </SheetFooter>
    </>
  )
}

type OptionSheetProps<Value> = Options<Value> & { choose: (value?: Value) => void }
