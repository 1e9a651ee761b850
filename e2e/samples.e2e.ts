/*
 * Checks that the sample files of the demo are what their endings say, by having Chromium decode
 * them. The folder is read while the tests are being set up, so each file in it with a known
 * ending gets a test of its own. One page serves them all, and its requests are answered from the
 * folder, without a server.
 */
import { readdirSync } from "node:fs"
import { fileURLToPath } from "node:url"
import { chromium, type Browser, type Page } from "playwright-core"
import { afterAll, beforeAll, expect, test } from "vitest"

const folder = fileURLToPath(new URL("../demo/data/samples/", import.meta.url))
const files = readdirSync(folder)
const ending = (...kinds: string[]) => files.filter((file) => kinds.some((kind) => file.endsWith(`.${kind}`)))
/**
 * Names under .invalid never resolve, so nothing but the route below can answer.
 */
const address = "https://samples.invalid/"

let browser: Browser
let page: Page
beforeAll(async () => {
  browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium" })
  page = await browser.newPage()
  await page.route(`${address}*`, (route) => {
    const file = new URL(route.request().url()).pathname.slice(1)
    // The bare address gives a small HTML page. With the page and the files on one origin, scripts
    // may fetch the files and read the canvas back.
    return file ? route.fulfill({ path: folder + file }) : route.fulfill({ contentType: "text/html", body: "<p>" })
  })
  await page.goto(address)
})
afterAll(() => browser.close())

test.each(ending("jpg", "png", "gif", "svg"))("%s shows a picture", async (file) => {
  const width = await page.evaluate(async (source) => {
    const picture = Object.assign(new Image(), { src: source })
    // Rejects when the data is no picture, which fails the test before the width is looked at.
    await picture.decode()
    return picture.naturalWidth
  }, address + file)
  expect(width).toBeGreaterThan(200)
})

test.each(ending("mp4", "webm"))("%s plays and moves", async (file) => {
  const { seconds, isMoving } = await page.evaluate(async (source) => {
    const video = document.createElement("video")
    video.muted = true
    // Fetched whole into a blob, so that seeking needs no requests for ranges of the file.
    video.src = URL.createObjectURL(await (await fetch(source)).blob())
    const seek = async (second: number) => {
      video.currentTime = second
      await new Promise((done, fail) => {
        video.addEventListener("seeked", done, { once: true })
        video.addEventListener("error", fail, { once: true })
      })
    }
    // The picture now shown, scaled to 160 by 90 and written as text, so that two moments can be
    // compared with ===.
    const shown = () => {
      const canvas = Object.assign(document.createElement("canvas"), { width: 160, height: 90 })
      canvas.getContext("2d")!.drawImage(video, 0, 0, 160, 90)
      return canvas.toDataURL()
    }
    await seek(0.5)
    const first = shown()
    // Two seconds after the first picture. The loop below then waits up to 100 times 50 ms, about
    // 5 seconds, for a different one.
    await seek(2.5)
    // On a busy machine the picture comes a moment later.
    for (let tries = 0; tries < 100 && shown() === first; tries++) await new Promise((done) => setTimeout(done, 50))
    return { seconds: video.duration, isMoving: shown() !== first }
  }, address + file)
  expect(seconds).toBeGreaterThan(3)
  expect(isMoving).toBe(true)
})

test.each(ending("mp3", "flac", "wav"))("%s can be heard", async (file) => {
  const loudest = await page.evaluate(async (source) => {
    const data = await (await fetch(source)).arrayBuffer()
    // Decodes without a sound device. The length of 1 limits only what the context would render,
    // not what it decodes.
    const sound = await new OfflineAudioContext(1, 1, 44_100).decodeAudioData(data)
    // Goes through the samples one by one; spreading so many into a single Math.max could exceed
    // the limit on arguments. Silence would give 0.
    return sound.getChannelData(0).reduce((most, value) => Math.max(most, value), 0)
  }, address + file)
  expect(loudest).toBeGreaterThan(0.1)
})
