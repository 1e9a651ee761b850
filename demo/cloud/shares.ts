import { randomUUID } from "node:crypto"
import { CloudCode, type DeviceShare } from "../../app/cloud/records.ts"
import { phone, records, seconds, text, type Body } from "./body.ts"
import type { Cloud } from "./cloud.ts"
import { codeOf, Refused, type Reason } from "./refused.ts"
import type { CloudRequests } from "./requests.ts"
import { sharedAs, type Account, type Share } from "./state.ts"

export const shareRequests: CloudRequests = {
  "/openapi/user/device/share/batch/create": {
    at: "country",
    answer({ cloud, account, body }) {
      const wanted = records(body, "deviceList").map((record) => readShare(cloud, record))
      const codes = wanted.map((share) => {
        const refusal = refuses(cloud, account, share)
        if (refusal) return codeOf(refusal)
        cloud.change((state) => {
          const isSame = (one: Share) => one.deviceSerial === share.deviceSerial && one.receiver === share.receiver
          state.shares = [...cloud.shares.filter((one) => !isSame(one)), share]
        })
        return CloudCode.success
      })
      return { shareResultList: codes.map((code) => ({ code })) }
    },
  },

  "/openapi/user/device/share/list": {
    at: "country",
    answer({ cloud, account, body }) {
      const { serial } = cloud.owned(account, text(body, "deviceSerial"))
      const deviceList = cloud.shares.filter((share) => share.deviceSerial === serial).map(onWire)
      return { total: deviceList.length, deviceList }
    },
  },

  "/openapi/user/device/shared/list": {
    at: "country",
    answer: ({ cloud, account }) => ({
      deviceList: cloud.shares.filter((share) => share.receiver === account.id).map(onWire),
    }),
  },

  "/openapi/user/device/share/delete": {
    at: "country",
    answer({ cloud, account, body }) {
      const id = text(body, "shareId")
      const share = cloud.shares.find((one) => one.shareId === id)
      const isOurs = share?.receiver === account.id || cloud.device(share?.deviceSerial ?? "")?.owner === account.id
      if (!share || !isOurs) throw new Refused("noSuchDevice")
      cloud.change((state) => {
        state.shares = state.shares.filter((one) => one !== share)
      })
    },
  },
}

function readShare(cloud: Cloud, record: Body): Share {
  const receiver = cloud.state.accounts.find((account) => sharedAs(account) === phone(record, "shareTo"))
  if (!receiver) throw new Refused("noSuchAccount")
  return {
    shareId: randomUUID(),
    deviceSerial: text(record, "deviceSerial"),
    receiver: receiver.id,
    shareTo: phone(record, "shareTo"),
    description: typeof record.description === "string" ? record.description.slice(0, 200) : "",
    startTime: seconds(record, "startTime"),
    endTime: seconds(record, "endTime"),
  }
}

function refuses(cloud: Cloud, account: Account, share: Share): Reason | undefined {
  const device = cloud.device(share.deviceSerial)
  if (!device) return "noSuchDevice"
  if (device.owner !== account.id) return "notYourDevice"
  if (share.receiver === account.id) return "sharedWithSelf"
  if (share.endTime * 1000 <= cloud.now() || share.endTime <= share.startTime) return "endsBeforeNow"
  return undefined
}

function onWire({ shareId, deviceSerial, shareTo, description, startTime, endTime }: Share): DeviceShare {
  return { shareId, shareType: 1, deviceSerial, shareTo, description, startTime, endTime }
}
