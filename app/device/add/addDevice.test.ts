/*
 * Runs addDevice against a test cloud with a signed-in account. Codes that can't be added must
 * give the right words and leave the device list alone; a free device must turn up in the cloud.
 */
import { afterAll, beforeAll, expect, test } from "vitest"
import { machines } from "../../../demo/machines.ts"
import { testCloud, type TestCloud } from "../../../testing/testCloud.ts"
import { APIManger } from "../../nas/APIManger.ts"
import { failureText } from "../../session/showFailure.ts"
import { addDevice } from "./addDevice.ts"

/**
 * One cloud serves all the tests here, so what one test binds is still bound in the next.
 */
let cloud: TestCloud
beforeAll(async () => {
  cloud = await testCloud()
  await cloud.signIn()
})
afterAll(() => cloud.end())

test.each([
  ["unknown", "A".repeat(25), "The register code does not exist."],
  ["of another account", machines.nas3.registerCode, "The device has been bound by another user."],
  ["of this account", machines.nas1.registerCode, "This device has been added to this account."],
])("a code that is %s adds nothing", async (_, code, words) => {
  // Kept to compare by identity: a successful add sets a new array, so toBe would notice it.
  const { devices } = APIManger
  // An unexpected success becomes "added" and fails the comparison of the words.
  const text = await addDevice(code, "device").then(() => "added", failureText)
  expect(text).toBe(words)
  expect(APIManger.devices).toBe(devices)
})

test("a free device joins the account under its new name", async () => {
  await addDevice(machines.nas2.registerCode, "Studio")
  expect(cloud.device("nas2")).toMatchObject({ deviceName: "Studio", deviceRelation: "拥有者", deviceStatus: 1 })
})
