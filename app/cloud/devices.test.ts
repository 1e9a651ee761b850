/*
 * Checks which cloud entries `fetchDevices` turns into devices and with which facts. Each row is
 * one entry of the device list; the test phone answers both list requests from a table, so the
 * real `CloudManager` and its reply check run too.
 */
import { afterEach, expect, test } from "vitest"
import { testPhone, type TestPhone } from "../../testing/testPhone.ts"
import { fetchDevices } from "./devices.ts"

let phone: TestPhone
afterEach(() => phone.end())

const own = { deviceName: "Loft", deviceModel: "QV854", deviceVersion: "QV-M3701.10.15.3", status: 1, isShared: 0 }

// An expected value of undefined means that the device must be left out.
test.each([
  ["online", own, { deviceStatus: 1, deviceRelation: "拥有者", shareId: "" }],
  ["online and of another make", { ...own, deviceModel: "XV854" }, undefined],
  ["online and of no known make", { ...own, deviceModel: null }, undefined],
  [
    "offline, and the cloud knows nothing of it",
    { deviceName: null, deviceModel: null, deviceVersion: null, status: 0, isShared: 0 },
    { deviceName: "", deviceModel: "", deviceVersion: "", deviceStatus: 0 },
  ],
  ["shared", { ...own, deviceSerial: "S2", isShared: 2 }, { deviceRelation: "共享者", shareId: "in force" }],
  ["shared once", { ...own, deviceSerial: "S3", isShared: 2 }, undefined],
  ["shared without a record", { ...own, isShared: 2 }, undefined],
])("a device that is %s", async (_, entry, expected) => {
  phone = testPhone()
  const replies: Record<string, object[]> = {
    "/openapi/device/list": [{ deviceSerial: "S1", ...entry }],
    "/openapi/user/device/shared/list": [
      { deviceSerial: "S2", shareType: 1, shareId: "in force" },
      { deviceSerial: "S3", shareType: 2, shareId: "ended" },
    ],
  }
  phone.http.send = async ({ url }) => ({
    status: 200,
    headers: {},
    body: JSON.stringify({ code: 200, message: "Success.", data: { deviceList: replies[new URL(url).pathname] } }),
  })
  // With no known devices, each result is a new record.
  const [device] = await fetchDevices([])
  if (expected) expect(device).toMatchObject(expected)
  else expect(device).toBeUndefined()
})
