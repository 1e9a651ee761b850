/*
 * Offers the two ways to add a device by its code, scanning and typing, as rows that open their
 * pages by route name. The arguments pass through unchanged, so that the last page of the way
 * still knows where the user started.
 */
import { S } from "../../texts/S.ts"
import { Key, Scan } from "../../ui/icons.tsx"
import { navigator } from "../../ui/navigator.ts"
import { Rows, SettingsRow } from "../../ui/rows.tsx"
import { Section } from "../../ui/Screen.tsx"
import type { AddingArgs } from "./autoFindDevicePage.tsx"

/** For a NAS that is not nearby: its code, scanned or typed. */
export function HandAddition(args: AddingArgs) {
  return (
    <Section title={S.handAddDevice}>
      <Rows>
        <ByCode {...args} />
      </Rows>
    </Section>
  )
}

/**
 * Stands apart from its section so that other lists can take in the two rows; without props, args
 * is an empty object.
 */
export function ByCode(args: AddingArgs) {
  return (
    <>
      <SettingsRow
        icon={Scan}
        tone="green"
        title={S.scanAdd}
        note={S.scanAddInfo}
        onTap={() => void navigator.openRoute("scanAddition", args)}
      />
      <SettingsRow
        icon={Key}
        tone="violet"
        title={S.registAdd}
        note={S.registAddInfo}
        onTap={() => void navigator.openRoute("registerAddition", args)}
      />
    </>
  )
}
