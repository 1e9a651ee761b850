/*
 * Tests uploads over real HTTP against a running NAS and checks the outcome on disk as well as in
 * the reply. Most cases send a whole form with fetch; those about broken or interrupted uploads
 * use a raw request that stops halfway. The temporary folder is the witness for clean-up: an entry
 * appears while something is being made and must be gone after a refusal, a break or a restart.
 * The tests share one NAS, so a switch that one of them sets has to be set back.
 */
import { named, oneNas } from "./cases.ts"
import { startNas } from "../start.ts"
import { household } from "./testFiles.ts"
import { spawn } from "node:child_process"
import { randomBytes } from "node:crypto"
import { once } from "node:events"
import { existsSync, readdirSync, readFileSync, rmSync } from "node:fs"
import { request as httpRequest } from "node:http"
import { join } from "node:path"
import { expect, test } from "vitest"

/**
 * The household has no links of its own; this one is there to be found again after the restart
 * further down.
 */
const used = oneNas({
  ...household,
  links: [{ user: "amy", paths: ["/share/amy/letter.txt"], days: 0 }],
})
const onDisk = (path: string) => join(used.nas.folder, "share", path)
const temporary = () => readdirSync(join(used.nas.folder, "temporary"))

/**
 * Opens a session directly instead of logging in. Refusals come back as HTTP 200 too, so the
 * caller tells them apart by ResponseCode, not by the status.
 */
function send(folder: string, form: FormData, user = "amy") {
  return fetch(`http://127.0.0.1:${used.nas.port}/nas/v1/filestation/upload?dir_path=${encodeURIComponent(folder)}`, {
    method: "POST",
    headers: { Cookie: `nasPassKey=${used.nas.nas.sessions.open(user).key};nasUser=${user};` },
    body: form,
  }).then(async (reply) => (await reply.json()).Response as { ResponseCode: number; Data: object })
}

function form(name: string, content: BlobPart, field = "files") {
  const made = new FormData()
  // Comes before the file, so the server has to pass over a whole part to reach it.
  made.append("note", "a part that is no file")
  made.append(field, new Blob([content]), name)
  return made
}

// The lookalike repeats pieces of a boundary over 280,000 bytes, so false beginnings can fall on
// the edges of chunks. The 9,000,001 bytes fill several write batches of 1 MiB and leave an
// incomplete one at the end.
test.each([
  ["plain text", Buffer.from("hello")],
  ["nothing", Buffer.alloc(0)],
  ["what looks like the end of a form", Buffer.from("\r\n--\r\n\r\n----\r\n".repeat(20_000))],
  ["many megabytes", randomBytes(9_000_001)],
])("%s arrives as it was", async (name, content) => {
  // The quotes travel as %22 inside the form's header and must come back as quotes; the Chinese
  // characters test the decoding as UTF-8.
  const file_name = `${name} "#1" 文件.txt`
  expect(await send("/share/amy", form(file_name, content))).toMatchObject({ ResponseCode: 0, Data: { file_name } })
  expect(readFileSync(onDisk(`amy/${file_name}`)).equals(content)).toBe(true)
})

test("uploads of one name at the same time lose none", async () => {
  const contents = Array.from({ length: 8 }, (_, index) => `${index}`.repeat(100_000))
  const replies = await Promise.all(contents.map((content) => send("/share/amy/Empty", form("same.txt", content))))
  const names = replies.map((reply) => (reply.Data as { file_name: string }).file_name)
  expect(new Set(names).size).toBe(8)
  // Keeps the order of the requests, so each reply must name the very file that holds its own
  // content, not just one of eight different files.
  expect(names.map((name) => readFileSync(onDisk(`amy/Empty/${name}`), "utf8"))).toEqual(contents)
})

test.each([
  ["a foreign home", "/share/ben", form("a.txt", "a"), 124],
  ["a file name with a path", "/share/amy", form("../ben/a.txt", "a"), 8],
  ["no file", "/share/amy", form("a.txt", "a", "other"), 8],
  ["a missing folder", "/share/amy/nothing", form("a.txt", "a"), 1],
  ["/share", "/share", form("a.txt", "a"), 8],
  ["a large file for a foreign home", "/share/ben", form("a.txt", Buffer.alloc(20_000_000)), 124],
])("refused: %s", async (_, folder, body, code) => {
  expect(await send(folder, body)).toMatchObject({ ResponseCode: code })
  // A refusal must not leave a half-made file behind, whether it came before or after the form was
  // read.
  expect(temporary()).toEqual([])
})

test("a refused upload can be sent to its end, as many clients do before they listen", async () => {
  const request = half(used.nas.port, used.nas.nas.sessions.open("amy").key, "..")
  request.end(Buffer.alloc(4_900_000))
  // Comes once the last bytes are handed to the system. With nearly 10 million of them, that
  // counts on the server reading on after its refusal.
  await once(request, "finish")
  request.destroy()
})

test("a full pool takes nothing", async () => {
  used.nas.nas.switches.fullPool = true
  expect(await send("/share/amy", form("full.txt", "a"))).toMatchObject({ ResponseCode: 244 })
  used.nas.nas.switches.fullPool = false
  expect(existsSync(onDisk("amy/full.txt"))).toBe(false)
})

/** An upload that has sent its beginning and waits. */
function half(port: number, key: string, name: string) {
  const request = httpRequest({
    port,
    host: "127.0.0.1",
    agent: false,
    method: "POST",
    path: "/nas/v1/filestation/upload?dir_path=/share/amy",
    headers: {
      Cookie: `nasPassKey=${key};nasUser=amy;`,
      "Content-Type": "multipart/form-data; boundary=x",
      "Content-Length": 10_000_000,
    },
  })
  // Breaking the connection makes the request emit an error, which Node would throw if nobody
  // listened.
  request.on("error", () => {})
  request.write(`--x\r\nContent-Disposition: form-data; name="files"; filename="${name}"\r\n\r\n`)
  // Half of the 10,000,000 bytes announced, and the request is not ended, so the server keeps
  // waiting for more.
  request.write(Buffer.alloc(5_000_000))
  return request
}

test("a broken upload leaves nothing", async () => {
  const request = half(used.nas.port, used.nas.nas.sessions.open("amy").key, "half.txt")
  // Waits until the server has begun its file. Broken off earlier, the upload would have nothing
  // to clean up and the test would prove nothing.
  await expect.poll(temporary).toHaveLength(1)
  request.destroy()
  await expect.poll(temporary).toHaveLength(0)
  expect(existsSync(onDisk("amy/half.txt"))).toBe(false)
})

test("switching off ends uploads, tasks and sessions, and keeps the rest", async () => {
  const { sessions, switches } = used.nas.nas
  const session = sessions.open("amy")
  // Must be set before the copy starts, since a task reads it when it is created. It holds the
  // copy back long enough to be still running at the restart.
  switches.taskSeconds = 60
  const copying = { src_path: "/share/amy", dest_path: "/share/Docs", file_list: [{ file_name: "letter.txt" }] }
  await used.nas.ask("amy", "POST /filestation/file/copy", copying)
  half(used.nas.port, session.key, "half.txt")
  // One entry is the half upload, the other the copy.
  await expect.poll(temporary).toHaveLength(2)
  await used.nas.startAgain()
  switches.taskSeconds = 0
  expect(temporary()).toEqual([])
  expect([onDisk("amy/half.txt"), onDisk("Docs/letter.txt")].map((file) => existsSync(file))).toEqual([false, false])
  expect(await used.nas.ask("amy", "GET /keepalive", undefined, session)).toMatchObject({ code: 123 })
  expect(await used.nas.ask("amy", "GET /filestation/personal/sharelink/list")).toMatchObject({
    data: { share_list: named("letter.txt") },
  })
})

test("a killed process leaves no half file and no unreadable state", async () => {
  const args = ["--import", "tsx", "demo/nas/files/busyNas.ts"]
  const child = spawn(process.execPath, args, { stdio: ["ignore", "pipe", "inherit"] })
  // The child reports its port, folder and session key as one line of JSON.
  const [line] = (await once(child.stdout, "data")) as [Buffer]
  const { port, folder, key } = JSON.parse(line.toString()) as { port: number; folder: string; key: string }
  half(port, key, "half.txt")
  await expect.poll(() => readdirSync(join(folder, "temporary"))).toHaveLength(1)
  // This signal cannot be caught, so the child gets no chance to tidy up.
  child.kill("SIGKILL")
  await once(child, "exit")

  const { settings, switches } = used.nas.nas
  // Starts on the folder the child left behind; port 0 lets the system choose a free one.
  const again = await startNas({ ...settings, folder, port: 0 }, switches, household)
  expect(readdirSync(join(folder, "temporary"))).toEqual([])
  expect(readdirSync(join(folder, "share/amy")).sort()).toEqual(Object.keys(household.homes!.folders.amy!).sort())
  // Killed in the middle of a rename, too: the shared folder is there with its files, rights and bin.
  const { name } = again.nas.spaces.all().find((space) => ["Docs", "Papers"].includes(space.name))!
  // Inner is missing here because it lies in the recycle bin, as the list below confirms.
  expect(readdirSync(join(folder, "share", name))).toEqual(["manual.pdf"])
  expect(again.nas.rights.of({ user: "amy" }, `/share/${name}`)).toBe(3)
  expect(await again.nas.recycle.list(name)).toMatchObject([{ name: "Inner", origin: `/share/${name}/Inner` }])
  await again.close()
  rmSync(folder, { recursive: true })
})
