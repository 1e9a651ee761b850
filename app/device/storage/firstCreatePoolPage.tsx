/*
 * Lets the user name a pool, pick its disks and level, and sends the plan to the NAS. `PoolPlan`
 * holds the input and keeps the level fitting to the number of disks; the page adds the checks and
 * the way out. Opened from the device page it closes with true once the pool is made. Otherwise it
 * is the first step with a NAS: success replaces all screens by the home page, and going back
 * resets the session.
 */
import { observer } from "mobx-react-lite"
import { useState } from "react"
import { CloudManager } from "../../cloud/CloudManager.ts"
import { APIManger, nas } from "../../nas/APIManger.ts"
import { busy } from "../../session/busy.ts"
import { quietly } from "../../failures.ts"
import { update } from "../../session/refresh.ts"
import { resetSession } from "../../session/resetSession.ts"
import { S } from "../../texts/S.ts"
import { Button } from "../../ui/Button.tsx"
import { TextField } from "../../ui/fields.tsx"
import { useBack } from "../../ui/goBack.ts"
import { poolNameValidator } from "../../ui/nameRules.ts"
import { navigator } from "../../ui/navigator.ts"
import { choose } from "../../ui/overlays.tsx"
import { page } from "../../ui/page.tsx"
import { routePage } from "../../ui/routeMap.ts"
import { Rows, SettingsRow } from "../../ui/rows.tsx"
import { Screen, Section } from "../../ui/Screen.tsx"
import { toast } from "../../ui/toasts.ts"
import { FreeDisks } from "./FreeDisks.tsx"
import styles from "./firstCreatePoolPage.module.css"
import { PoolPlan, raidModel } from "./PoolPlan.ts"

/** Makes a storage pool of disks that no other uses: the first thing to do with a new NAS, or one more later on. */
export const firstCreatePoolPage = page<{ fromDevicePage?: boolean } | undefined, boolean>((args, screen) =>
  args?.fromDevicePage ? (
    <CreatePool
      onCreated={() => {
        // Closes with a result, so whoever opened the page can tell a new pool from a page that
        // was merely left.
        screen.close(true)
        toast(S.createSus)
      }}
    />
  ) : (
    <CreatePool isFirst onCreated={enterHome} />
  ),
)

function enterHome() {
  // Not awaited: the home page opens at once, and a `Failure` of the update doesn't hold it up.
  void update(APIManger.current).catch(quietly)
  void navigator.replaceAll(routePage("homePage"))
}

/** The stored login stays, so that the next start leads here again. */
function leaveDevice() {
  // Only a tunnelled session with a screen beneath this one goes back to the device list. All
  // others go to a sign-in, that of the cloud when there is a cloud session.
  const cameFromList = APIManger.current.isTunnelled && navigator.screens.length > 1
  if (cameFromList) resetSession({ to: "deviceList" })
  else resetSession({ to: CloudManager.session ? "cloudSignIn" : "signIn" })
  // Makes the chain in `useBack` come out as true exactly when the device has been left.
  return true
}

const CreatePool = observer(function CreatePool({ isFirst, onCreated }: { isFirst?: boolean; onCreated: () => void }) {
  const [plan] = useState(() => new PoolPlan())
  const [isChecked, setChecked] = useState(false)
  // Nobody stays signed in to a NAS that they have turned away from.
  useBack(() => isFirst === true && navigator.screens.length > 1 && leaveDevice())
  // Worked out anew at each drawing, but held back until the user has typed or tapped the button,
  // so an untouched form shows no error.
  const mistake = isChecked ? poolNameValidator(plan.name) : undefined

  const chooseLevel = async () => {
    // The value is the level's number, fixed before `slice(1)` drops JBOD: RAID1 becomes the
    // second option and still has the value 2. Levels that don't suit the number of disks are
    // listed but disabled.
    const levels = raidModel.map((label, value) => ({ value, label, disabled: !plan.offered.includes(value) }))
    const level = await choose({ title: S.storageMode, selected: plan.raidLevel, options: levels.slice(1) })
    // 0 was JBOD and is not among the options, so this test only leaves out a choice that was not
    // made.
    if (level) plan.setLevel(level)
  }
  const create = async () => {
    // Comes before the checks, so a bad name shows its error in the field even when the missing
    // disks end the attempt first.
    setChecked(true)
    if (!plan.disks.length) return toast(S.chooseHard)
    // Checks the name again instead of using `mistake`, which still has the value from the last
    // drawing and may be undefined just because nothing was checked yet.
    if (poolNameValidator(plan.name)) return
    const created = await busy(() => nas.call("POST", "/storage/pool/pool", { body: plan.request }))
    // Without a reply the page stays open with the plan as it was, ready for another try.
    if (created) onCreated()
  }
  return (
    <Screen
      title={isFirst ? " " : S.createPool}
      onBack={isFirst ? leaveDevice : undefined}
      bottom={
        <Button wide onClick={create}>
          {S.complete}
        </Button>
      }
    >
      {isFirst && <h1 className={styles.first}>{S.firstCreatePool}</h1>}
      <div className={styles.banner}>
        <b>{S.poolExplain1}</b>
        <span>{S.poolExplain2}</span>
      </div>
      <TextField
        label={S.poolName}
        hint={S.poolName}
        value={plan.name}
        onChange={(name) => {
          plan.setName(name)
          setChecked(true)
        }}
        error={mistake}
      />
      <Rows>
        <SettingsRow title={S.storageMode} value={raidModel[plan.raidLevel]} onTap={chooseLevel} />
        {plan.groupCount && <SettingsRow title={S.arrayNum} value={plan.groupCount} />}
      </Rows>
      <Section title={S.chooseHard}>
        <FreeDisks taken={plan.disks} onToggle={(disk) => plan.toggle(disk)} />
      </Section>
    </Screen>
  )
})

declare module "../../ui/routeMap.ts" {
  interface RouteMap {
    firstCreatePoolPage: typeof firstCreatePoolPage
  }
}
