import type { CloudDevice } from "../../app/cloud/records.ts"
import { text, type Body } from "./body.ts"
import type { Cloud } from "./cloud.ts"
import { Refused } from "./refused.ts"
import type { CloudRequests } from "./requests.ts"
import type { Account, Device } from "./state.ts"

export const deviceRequests: CloudRequests = {
  "/openapi/device/list": {
    at: "country",
    answer({ cloud, account }) {
      const { devices } = cloud.state
      const own = devices.filter((device) => device.owner === account.id)
      const shared = devices.filter((device) => device.owner !== account.id && cloud.mayOpen(account.id, device.serial))
      return { deviceList: [...own, ...shared].map((device) => onWire(cloud, account, device)) }
    },
  },

  "/openapi/device/get": {
    at: "country",
    repeats: "status",
    answer({ cloud, account, body }) {
      const device = cloud.device(text(body, "deviceSerial"))
      if (!device || !cloud.mayOpen(account.id, device.serial)) throw new Refused("noSuchDevice")
      const { deviceSerial, deviceModel, deviceVersion, status } = onWire(cloud, account, device)
      return { deviceSerial, deviceModel, deviceVersion, status }
    },
  },

  "/openapi/device/registercode/check": {
    at: "country",
    answer: ({ cloud, body }) => void registered(cloud, body),
  },

  "/openapi/app/device/serial/get": {
    at: "country",
    answer: ({ cloud, body }) => ({ deviceSerial: registered(cloud, body).serial }),
  },

  "/openapi/device/add": {
    at: "country",
    answer({ cloud, account, body }) {
      const device = registered(cloud, body)
      const name = text(body, "deviceName")
      if (device.owner === account.id) return
      if (device.owner !== null) throw new Refused("boundToOther")
      cloud.change(() => Object.assign(device, { name, owner: account.id }))
    },
  },

  "/openapi/device/delete": {
    at: "country",
    answer({ cloud, account, body }) {
      const device = cloud.owned(account, text(body, "deviceSerial"))
      cloud.change((state) => {
        device.owner = null
        state.shares = state.shares.filter((share) => share.deviceSerial !== device.serial)
      })
    },
  },

  "/openapi/device/name/update": {
    at: "country",
    answer({ cloud, account, body }) {
      const device = cloud.owned(account, text(body, "deviceSerial"))
      const name = text(body, "deviceName")
      cloud.change(() => (device.name = name))
    },
  },

  "/openapi/device/shared/name/update": {
    at: "country",
    answer({ cloud, account, body }) {
      const share = cloud.shareOf(account.id, text(body, "deviceSerial"))
      if (!share) throw new Refused("noSuchDevice")
      const name = text(body, "deviceName")
      cloud.change(() => (share.name = name))
    },
  },

  "/openapi/device/network/nat/list": {
    at: "country",
    answer({ cloud, account, body }) {
      const serials = body.deviceSerialList
      if (!Array.isArray(serials) || serials.length > 100) throw new Refused("badParameter")
      const open = serials.filter((serial) => cloud.mayOpen(account.id, serial))
      if (open.length === 0) throw new Refused("noSuchDevice")
      return { deviceList: open.map((serial) => cloud.connection(serial)) }
    },
  },
}

function registered(cloud: Cloud, body: Body): Device {
  const code = text(body, "registerCode")
  const device = cloud.state.devices.find((one) => one.registerCode === code)
  if (!device) throw new Refused("noSuchRegisterCode")
  return device
}

function onWire(cloud: Cloud, account: Account, device: Device): CloudDevice {
  const isOwn = device.owner === account.id
  return {
    deviceSerial: device.serial,
    deviceName: (!isOwn && cloud.shareOf(account.id, device.serial)?.name) || device.name,
    deviceModel: device.model,
    deviceVersion: cloud.version(device),
    status: cloud.isOnline(device) ? 1 : 0,
    isShared: isOwn ? 0 : 2,
  }
}
