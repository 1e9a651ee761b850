/*
 * Shows a sheet on which a link is configured, made and copied. All its controls work on one
 * ShareLink, which lives as long as the sheet and whose changes redraw it. The button at the
 * bottom only makes the link, whereas the copy tile makes one if needed and puts it on the
 * clipboard.
 */
import { observer } from "mobx-react-lite"
import { APIManger } from "../../nas/APIManger.ts"
import { busy } from "../../session/busy.ts"
import { S } from "../../texts/S.ts"
import { ActionSheet } from "../../ui/actions.tsx"
import { Button } from "../../ui/Button.tsx"
import { TextField } from "../../ui/fields.tsx"
import { Key, Link, Message, Moments, QrCode, Schedule } from "../../ui/icons.tsx"
import { choose, sheet } from "../../ui/overlays.tsx"
import { SettingsRow } from "../../ui/rows.tsx"
import { SheetFooter } from "../../ui/SheetHeader.tsx"
import { toast } from "../../ui/toasts.ts"
import { ShareLink, validities, type Shared } from "./ShareLink.ts"
import styles from "./ShareLinkSheet.module.css"

/**
 * Lets the user make a link to some entries of one folder, for people without an account. The sheet stays when the link
 * is copied, unless something is to follow.
 */
export async function openShareLinkSheet(entries: readonly Shared[], whenCopied?: () => void) {
  // Behind a tunnel the NAS has an address of this phone, which leads nobody else there.
  if (APIManger.current.isTunnelled) return toast(S.cloudcantshare)
  const link = new ShareLink(entries)
  // Gives true only through close(true), which exists only when the caller passed whenCopied.
  // Without it nothing closes the sheet after copying.
  const isOver = await sheet<boolean>(({ close }) => (
    <ShareLinkSheet link={link} onCopied={whenCopied && (() => close(true))} />
  ))
  // Runs after the sheet has closed, so what follows doesn't open on top of it.
  if (isOver) whenCopied?.()
}

const ShareLinkSheet = observer(function ShareLinkSheet({
  link,
  onCopied,
}: {
  link: ShareLink
  onCopied?: () => void
}) {
  const notSupported = () => toast(S.notSupport)
  // Each tap asks the NAS for another link, even when one with the same wishes exists. A copy
  // afterwards uses the latest.
  const make = () =>
    busy(async () => {
      await link.make()
      toast(S.creakLinkSucceed)
    })
  // When making or writing fails, the toast and onCopied are both skipped, so the sheet stays open
  // for another try.
  const copy = () =>
    busy(async () => {
      await link.copy()
      toast(S.linkcopied)
      onCopied?.()
    })
  const changeValidity = async () => {
    const validity = await choose({
      title: S.setvalidty,
      selected: link.validity,
      options: validities.map((value) => ({ value, label: S[value.text] })),
    })
    // Without a choice the link keeps its address. Any choice, even of the same period, discards
    // it, and the next copy makes a new link.
    if (validity) link.change({ validity })
  }

  // Typing in the code field goes through change() at each keystroke, so a link made before no
  // longer counts. The limit of 4 characters is set by the field alone, not by ShareLink.
  return (
    <>
      <ActionSheet
        title={S.sharewithfriends}
        look="tiles"
        actions={[
          { label: S.vxfriends, icon: Message, tone: "green", onTap: notSupported },
          { label: S.WeChatMoments, icon: Moments, tone: "orange", onTap: notSupported },
          { label: S.copyUrl, icon: Link, tone: "blue", onTap: copy },
          { label: S.QRcode, icon: QrCode, tone: "violet", onTap: notSupported },
        ]}
      />
      <SheetFooter>
        <div className={styles.wishes}>
          <SettingsRow
            picture={<Schedule size={20} />}
            title={S.validityperiod}
            value={S[link.validity.text]}
            onTap={changeValidity}
          />
          <TextField
            value={link.code}
            onChange={(code) => link.change({ code })}
            hint={S.Extractedcode}
            icon={Key}
            inputMode="numeric"
            maxLength={4}
          />
        </div>
        <Button wide onClick={make}>
          {S.createLink}
        </Button>
      </SheetFooter>
    </>
  )
})
