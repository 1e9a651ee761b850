/*
 * Turns offered actions into what the user taps: the bar under a list, the "More" menu and the
 * tiles of the "+" sheet. Bar and menu both get their buttons from one function, which binds each
 * action to the context it is given, so another choice of entries needs new buttons. Names that
 * have no action are left out, and an action that fails ends in showFailure.
 */
import { gate } from "../session/gate.ts"
import { showFailure } from "../session/showFailure.ts"
import { S } from "../texts/S.ts"
import { ActionSheet, actionSheet, type Action as Offered } from "../ui/actions.tsx"
import { More } from "../ui/icons.tsx"
import { label } from "../ui/labels.ts"
import { sheet } from "../ui/overlays.tsx"
import type { ActionContext, AddingName, Offerable } from "./Action.ts"
import { actions, addings } from "./actions/index.ts"
import { EntryHead } from "./EntryHead.tsx"
import type { EntryLook } from "./FolderBrowser.tsx"
import { albumSpace, personSpace } from "./spaces.ts"
import type { Offer, SpaceSpec } from "./SpaceSpec.ts"

/** The actions as buttons for these entries. Those that make no sense for them are greyed. */
export function buttons(offered: readonly Offerable[], context: ActionContext): Offered[] {
  return offered.flatMap((offerable) => {
    const action = typeof offerable === "string" ? actions[offerable] : offerable
    if (!action) return []
    return {
      label: action.label(),
      icon: action.icon,
      danger: action.danger,
      value: action.value?.(context.entries, context.space),
      disabled: !context.entries.length || action.appliesTo?.(context.entries, context.space) === false,
      // The gate is asked at the tap, and run is not called if it says no. Nobody awaits the
      // promise, so it needs its own catch.
      onTap: () => void (gate("device") && action.run(context).catch(showFailure)),
    }
  })
}

/** The bar under a list while entries are ticked. */
export function barActions(offer: Offer, context: ActionContext, look?: EntryLook): Offered[] {
  const bar = buttons(offer.bar(context.entries.length), context)
  // Greyed actions count here too: "More" stays in the bar even when the menu would leave all of
  // them out.
  const rest = offer.more?.() ?? []
  if (!buttons(rest, context).length) return bar
  return [
    ...bar,
    {
      label: S.more,
      icon: More,
      disabled: !context.entries.length,
      onTap: () => gate("device") && void openMenu(rest, context, look),
    },
  ]
}

/** The "More" sheet: only what makes sense for the entries. */
export function openMenu(offered: readonly Offerable[], context: ActionContext, look?: EntryLook) {
  // Only a single entry heads the sheet; with two or more, second is set and there is no header.
  const [first, second] = context.entries
  return actionSheet({
    title: S.more,
    header: first && !second && <EntryHead entry={first} folderKind={look?.folderKind?.(first)} />,
    actions: buttons(offered, context).filter(({ disabled }) => !disabled),
  })
}

export const hasAddings = (names: readonly AddingName[]) => names.some((name) => addings[name])

/** The sheet of the "+" button. */
export function openAddSheet(names: readonly AddingName[], space: SpaceSpec, folder: string) {
  // The sheet's close is passed on as done, so an adding that never calls it leaves the sheet
  // open.
  return sheet((open) => {
    const tiles = names.flatMap((name) => {
      const adding = addings[name]
      if (!adding) return []
      const run = () => void adding.run({ space, folder, done: open.close }).catch(showFailure)
      return { label: adding.label(), icon: adding.icon, tone: adding.tone, onTap: run }
    })
    // Spaces are compared as objects, so a copy of one would get no note.
    const promise = (space === personSpace || space === albumSpace) && `${S.willProtect},${S.pleaseSendAndBack}`
    return <ActionSheet title={label("add")} look="tiles" note={promise} actions={tiles} />
  })
}
