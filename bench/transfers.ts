/*
 * Measures transfers between the phone and the NAS as a user would start them in the app's page,
 * beside direct requests to the same NAS. One file of 2 GB goes each way, then 1000 small ones.
 * The phone runs in a child process, and its peak memory is read between the two parts. An app
 * transfer counts as done when its files are seen on disk, so a target must be gone before the
 * next run writes it.
 */
import { execFile, fork, type ChildProcess } from "node:child_process"
import { once } from "node:events"
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, truncateSync, writeFileSync } from "node:fs"
import { writeFile } from "node:fs/promises"
import { join } from "node:path"
import { setTimeout as pause } from "node:timers/promises"
import { promisify } from "node:util"
import type { Browser, Page } from "playwright-core"
import { setStage } from "../e2e/harness.ts"
import type { PhoneHostOptions } from "../phone/host/host.ts"
import { compare, medians, memoryOf, tell, timed } from "./report.ts"

export const title = "Transfers: from the app's page through the phone, beside plain requests to the same NAS"

const megabytes = 2000
const files = 1000
const film = "Film.bin"

export async function measure() {
  const phone = new PhoneApart()
  // The phone's folder and process are known only once the stage has called `start`, so
  // `phone.folder` and `phone.id` may be read only after this.
  const stage = await setStage({}, (options) => phone.start(options))
  try {
    const { nas, port } = stage.demo.nas.nas1
    const place: Place = {
      onNas: join(nas.shareRoot, "admin/Bench"),
      onPhone: join(phone.folder, "external"),
      picked: join(phone.folder, "picked"),
      requests: `http://127.0.0.1:${port}/nas/v1/filestation`,
      cookie: `nasPassKey=${nas.sessions.open("admin").key};nasUser=admin;`,
    }
    mkdirSync(join(place.onNas, "Small"), { recursive: true })
    mkdirSync(place.picked)
    makeEmpty(join(place.onNas, film))
    const page = await stage.open()
    await stage.signIn(page)
    await tap(page, "File")
    await tap(page, /^Bench/)

    await largeFile(page, place)
    // Read before the small files, so that the peak is that of the large transfers.
    tell("most memory that the phone's process took", mostMemory(phone.id), "MB")
    tell("and the app's page", Math.max(...(await pageProcesses(stage.browser)).map(mostMemory)), "MB")
    await smallFiles(page, place)
  } finally {
    await stage.close()
  }
}

/** Folders on disk, and the NAS's side of the wire. */
interface Place {
  onNas: string
  onPhone: string
  picked: string
  requests: string
  cookie: string
}

async function largeFile(page: Page, { onNas, onPhone, picked, requests, cookie }: Place) {
  const source = join(picked, "large.bin")
  makeEmpty(source)
  const curl = (...options: string[]) =>
    promisify(execFile)("curl", ["--silent", "--fail", "--cookie", cookie, ...options])
  // Milliseconds to MB/s: 2000 MB in 4000 ms is 500.
  const speed = (time: number) => (megabytes / time) * 1000
  /** What a run has written is gone before the next, which else would have to share the disk with it. */
  const withoutTrace = async (file: string, run: () => Promise<number>) => {
    const time = await run()
    rmSync(file)
    return time
  }

  const sent = join(onNas, "large.bin")
  const up = await medians(
    3,
    () => withoutTrace(sent, () => upload(page, [source], () => existsSync(sent))),
    () =>
      withoutTrace(sent, () =>
        timed(() => curl("--form", `files=@${source}`, `${requests}/upload?dir_path=/share/admin/Bench`)),
      ),
  )
  compare("a file of 2 GB to the NAS", speed(up[0]), "MB/s", "curl", speed(up[1]))

  const received = join(onPhone, film)
  const down = await medians(
    3,
    () => withoutTrace(received, () => download(page, film, () => existsSync(received))),
    () =>
      withoutTrace(received, () =>
        timed(() => curl("--create-dirs", "--output", received, `${requests}/download/share/admin/Bench/${film}`)),
      ),
  )
  compare("one of that size to the phone", speed(down[0]), "MB/s", "curl", speed(down[1]))
}

function makeEmpty(file: string) {
  writeFileSync(file, "")
  // Gives the file its length without writing the data; it reads as zeros.
  truncateSync(file, megabytes * 1e6)
}

async function smallFiles(page: Page, { onNas, onPhone, picked, requests, cookie }: Place) {
  const names = Array.from({ length: files }, (_, number) => `Note ${number}.txt`)
  for (const name of names) writeFileSync(join(picked, name), `This is ${name}.`.repeat(100))
  const small = join(onNas, "Small")
  // Returns a check to be polled. The folder may not exist yet, which counts as not done, and the
  // number must match exactly, so nothing else may lie in it.
  const areIn = (folder: string) => () => existsSync(folder) && readdirSync(folder).length === files
  const speed = (time: number) => (files / time) * 1000
  const headers = { cookie }

  await tap(page, /^Small/)
  const paths = names.map((name) => join(picked, name))
  // One run each, and `medians` lets the loop go first. The app's files then stay in the folder,
  // where the download below needs them.
  const up = await medians(
    1,
    () => upload(page, paths, areIn(small)),
    async () => {
      const time = await timed(async () => {
        for (const name of names) {
          const body = new FormData()
          body.append("files", new Blob([readFileSync(join(picked, name))]), name)
          await (
            await fetch(`${requests}/upload?dir_path=/share/admin/Bench/Small`, { method: "POST", headers, body })
          ).text()
        }
      })
      // The loop has filled the very folder that the app uploads to next; with its 1000 files
      // still there, `areIn` would hold before the app had sent one.
      for (const name of names) rmSync(join(small, name))
      return time
    },
  )
  compare(`${files} small files to the NAS`, speed(up[0]), "files/s", "a loop", speed(up[1]))

  // Back to the folder above, where `Small` itself can be selected.
  await page.keyboard.press("Escape")
  const down = await medians(
    1,
    () => download(page, "Small", areIn(join(onPhone, "Small"))),
    () =>
      timed(async () => {
        for (const name of names) {
          const reply = await fetch(`${requests}/download/share/admin/Bench/Small/${name}`, { headers })
          // Written over the picked files, which are no longer needed, and not to the phone's
          // folder, which must not hold them before the app's run.
          await writeFile(join(picked, name), Buffer.from(await reply.arrayBuffer()))
        }
      }),
  )
  compare("their folder to the phone", speed(down[0]), "files/s", "a loop", speed(down[1]))
}

/**
 * Where several buttons have the name, the last in the document is taken. `exact` has no effect on
 * a pattern, so `/^Small/` also finds a longer name.
 */
const tap = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true }).last().click()

async function upload(page: Page, paths: string[], isThere: () => boolean) {
  await tap(page, "Add")
  // The wait starts before the tap that opens the chooser, or the event could be missed. It is
  // awaited only after that tap, as it would otherwise never end.
  const picker = page.waitForEvent("filechooser")
  await tap(page, "Document")
  const chooser = await picker
  return timed(async () => {
    await chooser.setFiles(paths)
    await until(isThere)
  })
}

async function download(page: Page, name: string, isThere: () => boolean) {
  // Selecting is left out of the time, which starts with the tap on "Download".
  await page.getByLabel(`Select: ${name}`, { exact: true }).click()
  return timed(async () => {
    await tap(page, "Download")
    await until(isThere)
  })
}

async function until(holds: () => boolean) {
  // Looks every 5 ms, so a time can come out a few milliseconds too long, which is little beside a
  // whole transfer. There is no limit of its own: if the files never come, it goes on.
  while (!holds()) await pause(5)
}

const mostMemory = (processId: number) => memoryOf(processId, "VmHWM")

/**
 * Asks the browser over its DevTools protocol for the system's ids of its page processes, which
 * `memoryOf` can look up. There may be several, so the caller takes the largest.
 */
async function pageProcesses(browser: Browser) {
  const session = await browser.newBrowserCDPSession()
  const { processInfo } = await session.send("SystemInfo.getProcessInfo")
  return processInfo.filter(({ type }) => type === "renderer").map(({ id }) => id)
}

/** A phone in a process of its own, so that its memory can be told. */
class PhoneApart {
  folder = ""
  private process!: ChildProcess

  /**
   * Has the shape that the stage expects of a phone: it takes the host's options and gives back an
   * address and a way to close it. The child gets `demo` as a message, and its first message back
   * tells the address, as port 0 leaves the choice to the system.
   */
  async start({ dataFolder, demo }: PhoneHostOptions) {
    this.folder = dataFolder
    this.process = fork(join(import.meta.dirname, "../phone/host/main.ts"), {
      execArgv: ["--import", "tsx"],
      env: { ...process.env, PHONE_PORT: "0", PHONE_FOLDER: dataFolder },
    })
    this.process.send({ demo })
    const [{ url }] = (await once(this.process, "message")) as [{ url: string }]
    return { url, close: () => this.close() }
  }

  get id() {
    return this.process.pid!
  }

  private async close() {
    this.process.kill()
    // Closing is done only when the process has ended, not when the signal has been sent.
    await once(this.process, "exit")
  }
}
