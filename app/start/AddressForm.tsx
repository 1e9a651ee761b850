/*
 * Shows the fields for reaching a NAS directly, by IPv4, IPv6 or domain name. The fields keep
 * nothing themselves: typed text goes into the LoginState passed in, and the observers draw what
 * it then holds. The button beside the address changes the kind, which makes the state refill the
 * fields from the stored login. Port and search appear for the two IP kinds alone, and a search
 * writes its result into the same state, so a found device lands in the fields above it.
 */
import { observer } from "mobx-react-lite"
import { S } from "../texts/S.ts"
import { ChoiceButton } from "../ui/choices.tsx"
import { TextField } from "../ui/fields.tsx"
import { Broadcast, ChevronRight, Link, Port } from "../ui/icons.tsx"
import { choose } from "../ui/overlays.tsx"
import { Spinner } from "../ui/Spinner.tsx"
import { AddressKind } from "./addressKind.ts"
import { chooseFound, countOf } from "./FoundDevices.tsx"
import styles from "./LoginPage.module.css"
import type { LoginState } from "./LoginState.ts"

const domainExample = "my-nas"

/** The address of a NAS on the local network, or its domain name. */
export const AddressForm = observer(function AddressForm({ state }: { state: LoginState }) {
  const isDomain = state.IPType === AddressKind.domain
  return (
    <div className={styles.fields}>
      <TextField
        icon={Link}
        value={state.address}
        onChange={(address) => state.set({ address })}
        hint={isDomain ? domainExample : S.LoginPageIP}
        label={isDomain ? S.printDomain : undefined}
        inputMode={state.IPType === AddressKind.ipv4 ? "decimal" : "url"}
        after={<KindButton state={state} />}
      />
      {isDomain ? (
        <p className={styles.about}>{S.printDomain}</p>
      ) : (
        <>
          <TextField
            icon={Port}
            value={state.port}
            onChange={(port) => state.set({ port })}
            hint={S.printPort}
            digits={5}
          />
          <Nearby state={state} />
        </>
      )}
    </div>
  )
})

const KindButton = observer(function KindButton({ state }: { state: LoginState }) {
  // Looked up by the number of the AddressKind, so the order here has to follow its values; moving
  // an entry would put the wrong name on the button.
  const names = ["IPv4", "IPv6", S.domain]
  const change = async () => {
    const kind = await choose<AddressKind>({
      title: S.LoginPageIP,
      options: [
        { value: AddressKind.ipv4, label: S.ipv4 },
        { value: AddressKind.ipv6, label: S.ipv6 },
        { value: AddressKind.domain, label: S.domainCon },
      ],
      selected: state.IPType,
    })
    // Compared with undefined and not tested for truth, because IPv4 is kind 0 and would otherwise
    // be dropped. Choosing the current kind again also refills the fields, which discards what was
    // typed.
    if (kind !== undefined) state.setIPType(kind)
  }
  return <ChoiceButton onClick={change}>{names[state.IPType]}</ChoiceButton>
})

/** Finds devices on the same Wi-Fi, and tells which one stands in the fields. */
const Nearby = observer(function Nearby({ state }: { state: LoginState }) {
  const { found, isSearching, chosen } = state
  const search = async () => {
    await state.search()
    // By now the state has already put the first device into the fields, so a single find needs no
    // question. The list is read from the state again because `found` above is from before the
    // search. A press during a running search ends here too: the state returns at once and its
    // list is still empty.
    if (state.found.length > 1) await pick()
  }
  const pick = async () => {
    const device = await chooseFound(state.found, state.chosen)
    if (device) state.choose(device)
  }
  return (
    <button
      type="button"
      className={styles.nearby}
      onClick={found.length > 1 && !isSearching ? pick : search}
      aria-busy={isSearching}
    >
      <Broadcast size={22} />
      <span>
        {found.length && !isSearching ? countOf(found) : S.get}
        {chosen && !isSearching && <small>{`${chosen.name} · ${chosen.ip}`}</small>}
      </span>
      {isSearching ? <Spinner size={20} /> : <ChevronRight size={20} />}
    </button>
  )
})
