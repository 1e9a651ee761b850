/*
 * Makes the sample files one after another and writes them into the samples folder. Pictures come
 * first because some documents read them back from disk. When only a document is asked for, it
 * uses the pictures left by an earlier run.
 */
import { writeFileSync } from "node:fs"
import { extname } from "node:path"
import { openStudio } from "./browser.ts"
import { booklets, documents } from "./documents/index.ts"
import { pictures, songs, videos } from "./list.ts"

/** `npm start` makes all pictures, videos and songs anew; `npm start lake cake.jpg` only those with such names. */
const wanted = process.argv.slice(2)
const studio = await openStudio()

async function make(file: string, work: () => Uint8Array | Promise<Uint8Array>) {
  // Names match from the start of the file name: "lake" makes lake.jpg, lake-flight.jpg and
  // lake-flight.mp4, but not autumn-lake.jpg. Returning before work is called spares the drawing
  // as well.
  if (wanted.length && !wanted.some((name) => file.startsWith(name))) return
  const data = await work()
  writeFileSync(new URL(`../samples/${file}`, import.meta.url), data)
  console.log(file, `${Math.round(data.length / 1024)} KB`)
}

const kind = (file: string) => extname(file).slice(1)

for (const [file, scene, size, seconds = 0] of pictures) {
  const type = kind(file) === "png" ? "image/png" : "image/jpeg"
  await make(file, () => studio.run("picture", scene, size, type, 0.78, seconds))
}
for (const [file, ...rest] of songs) await make(file, () => studio.run("music", kind(file), ...rest))
for (const [file, work] of Object.entries(documents)) await make(file, work)
for (const [file, pages] of Object.entries(booklets)) await make(file, () => studio.print(pages()))
// 18 frames of 110 milliseconds make a loop of just under 2 seconds.
await make("play.gif", () => studio.run("moving", "schoolPlay", [240, 160], 18, 110))
for (const [file, { scene, ...film }] of Object.entries(videos))
  await make(file, () => studio.run("video", scene, kind(file), film))

await studio.close()
