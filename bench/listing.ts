/*
 * Fills one folder with 65,536 empty files and follows it from the NAS to the screen: the reply
 * over HTTP, the app's work from that reply to the first rows, and the time the page is blocked by
 * selecting and sorting. Each result is printed beside a simpler job, such as a static file or a
 * small folder. The steps share one stage and one signed-in page, and each leaves the page where
 * the next one expects it.
 */
import { createReadStream, mkdirSync, writeFileSync } from "node:fs"
import { createServer } from "node:http"
import type { AddressInfo } from "node:net"
import { join } from "node:path"
import type { Page } from "playwright-core"
import { setStage, type Stage } from "../e2e/harness.ts"
import { compare, median, medians, timed } from "./report.ts"

export const title = "A folder of 65,536 files"

const count = 65_536

export async function measure() {
  const stage = await setStage()
  try {
    const home = stage.demo.nas.nas1.nas.spaces.diskOf("admin")
    mkdirSync(join(home, "A full one"))
    for (let number = 0; number < count; number++) writeFileSync(join(home, "A full one", `Page ${number}.txt`), "")
    await answer(stage)

    const page = await stage.open()
    await stage.signIn(page)
    await page.getByRole("button", { name: "File", exact: true }).click()
    await opening(page)
    await inside(page)
  } finally {
    await stage.close()
  }
}

/** How long the NAS takes for the list, beside a server that has the same bytes in a file. */
async function answer({ demo }: Stage) {
  const { nas, port } = demo.nas.nas1
  // The session is opened directly on the NAS object, which lives in this process, so no sign-in
  // request is needed.
  const headers = { cookie: `nasPassKey=${nas.sessions.open("admin").key};nasUser=admin;` }
  const address = `http://127.0.0.1:${port}/nas/v1/filestation/file/list?dir_path=/share/admin/A full one`
  const list = async () => (await fetch(address, { headers })).text()

  const file = join(demo.settings.folder, "list.json")
  // The NAS's own reply is saved first, so that both servers send the same bytes and the
  // difference is the work of making the list.
  writeFileSync(file, await list())
  const plain = createServer((_, response) => void createReadStream(file).pipe(response))
  await new Promise<void>((resolve) => plain.listen(0, "127.0.0.1", resolve))
  const same = async () => (await fetch(`http://127.0.0.1:${(plain.address() as AddressInfo).port}`)).text()
  const times = await medians(
    5,
    () => timed(list),
    () => timed(same),
  )
  compare("the NAS's answer", times[0], "ms", "a static file server", times[1])
  plain.close()
}

/** How long the app works on the reply until the user sees the files, beside reading it as JSON and no more. */
async function opening(page: Page) {
  const parsing: number[] = []
  const drawn = await median(5, async () => {
    await page.getByRole("button", { name: "A full one", exact: true }).waitFor()
    const times = await page.evaluate(async () => {
      // The page's own `text` is wrapped for one run to learn the moment at which the app gets the
      // list. The original is put back before the next run, or the wrappers would pile up.
      const { text } = Response.prototype
      const reply = new Promise<{ body: string; at: number }>((resolve) => {
        Response.prototype.text = async function () {
          const body = await text.call(this)
          // Other replies pass through the same method; only the list of the full folder has this
          // name in it.
          if (body.includes("Page 65535.txt")) resolve({ body, at: performance.now() })
          return body
        }
      })
      document.querySelector<HTMLElement>("[title='A full one']")!.click()
      const { body, at } = await reply
      Response.prototype.text = text
      while (!document.querySelector("[title='Page 0.txt']")) await new Promise(requestAnimationFrame)
      // A timeout set inside a frame callback runs after that frame's work, so layout and painting
      // of the rows count too.
      await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
      const drawn = performance.now() - at
      const start = performance.now()
      // The same text is parsed once more, on its own, after the clock for the rows has stopped.
      JSON.parse(body)
      return { drawn, parsing: performance.now() - start }
    })
    parsing.push(times.parsing)
    // Leaves the folder, so that the next run finds its button again.
    await page.keyboard.press("Escape")
    return times.drawn
  })
  // The parsing times are already there: five runs pushed five values, and each of these five
  // calls takes one out.
  compare("from the reply to the first rows", drawn, "ms", "parsing it", await median(5, async () => parsing.pop()!))
}

/** How long the screen stands still after a tap, beside a folder with a handful of files. */
async function inside(page: Page) {
  const act = async (folder: string) => {
    await page.getByRole("button", { name: folder, exact: true }).click()
    await page.getByRole("heading", { name: folder, exact: true }).waitFor()
    const sortBy = async (order: string) => {
      await page.getByRole("button", { name: /^By / }).click()
      return standstill(page, order)
    }
    await page.getByRole("checkbox").first().click()
    const selecting = await standstill(page, "Select All")
    await page.keyboard.press("Escape")
    const sorting = await sortBy("Sort by Time Modified")
    // Puts the order back and drops the time, so the next folder also starts from sorting by name.
    await sortBy("Sort by Filename")
    await page.keyboard.press("Escape")
    return { sorting, selecting }
  }
  const few = await act("Notes")
  const many = await act("A full one")
  compare("selecting all", many.selecting, "ms", "six files", few.selecting)
  compare("sorting by time", many.sorting, "ms", "six files", few.sorting)
}

async function standstill(page: Page, name: string) {
  const button = page.getByText(name, { exact: true })
  await button.waitFor()
  return button.evaluate(async (element: HTMLElement) => {
    const start = performance.now()
    element.click()
    // The first callback runs before its frame is painted and the second only in the frame after,
    // so the whole redraw that the click caused lies within the time.
    await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
    return performance.now() - start
  })
}
