/*
 * Counts the devices a search has found and lets the user pick one of them in a sheet, which gives
 * undefined when closed from its header.
 */
import { S } from "../texts/S.ts"
import { Check, Device } from "../ui/icons.tsx"
import { sheet } from "../ui/overlays.tsx"
import { SheetHeader } from "../ui/SheetHeader.tsx"
import type { FoundDevice } from "../nas/discovery.ts"
import styles from "./LoginPage.module.css"

export const countOf = (found: readonly FoundDevice[]) =>
  found.length === 1 ? S.hasFindDevice(1) : S.hasFindDevices(found.length)

/** Several devices answered: which one is meant? */
export function chooseFound(found: readonly FoundDevice[], current?: FoundDevice) {
  // The current device is recognised by identity, so `current` has to be an object out of the same
  // `found` list; an equal copy would get no check mark. Rows are keyed by `code`, which therefore
  // has to differ between devices.
  return sheet<FoundDevice>(
    ({ close }) => (
      <>
        <SheetHeader title={S.chooseService} onClose={() => close()} />
        <p className={styles.count}>{countOf(found)}</p>
        <div className={styles.devices}>
          {found.map((device) => (
            <button
              key={device.code}
              type="button"
              aria-current={device === current || undefined}
              onClick={() => close(device)}
            >
              <Device size={26} />
              <span>
                <strong>{device.ip}</strong>
                {device.name}
                <small>{device.code}</small>
              </span>
              {device === current && <Check size={20} />}
            </button>
          ))}
        </div>
      </>
    ),
    { tapOutside: false },
  )
}
