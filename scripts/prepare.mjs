import { execFileSync, spawnSync } from "node:child_process"
import { createHash } from "node:crypto"
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs"
import { delimiter, join } from "node:path"

export const root = join(import.meta.dirname, "..")

/** Installs the packages of the lock file, when they aren't there yet. */
export function installPackages() {
  if (isInstalled()) return
  console.log("Installing packages (only needed now and then) …")
  execFileSync("npm", ["ci", "--include=dev", "--no-audit", "--no-fund", "--loglevel=error"], {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
  })
}

/** Whether npm's own record of what it installed has everything that the lock file asks for on every machine. */
function isInstalled() {
  const record = join(root, "node_modules/.package-lock.json")
  if (!existsSync(record)) return false
  const [wanted, there] = [join(root, "package-lock.json"), record].map((file) =>
    JSON.parse(readFileSync(file, "utf8")),
  )
  return Object.entries(wanted.packages).every(
    ([path, { version, optional }]) => !path || optional || there.packages[path]?.version === version,
  )
}

/** Runs one of the installed tools; the script ends with it when it fails. */
export function run(tool, ...options) {
  const { status } = spawnSync(process.execPath, [join(root, "node_modules", tool), ...options], {
    cwd: root,
    stdio: "inherit",
  })
  if (status !== 0) process.exit(status ?? 1)
}

/** Builds the pages, when their sources have changed since the last time. */
export function buildPages() {
  const stamp = join(root, "dist/built-from")
  const sources = createHash("sha256")
  for (const part of ["app", "phone", "vite.config.ts", "package-lock.json"]) {
    for (const file of filesOf(join(root, part))) {
      const { mtimeMs, size } = statSync(file)
      sources.update(`${file} ${mtimeMs} ${size}\n`)
    }
  }
  const current = sources.digest("hex")
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === current) return
  console.log("Building the app …")
  run("vite/bin/vite.js", "build", "--logLevel", "warn")
  writeFileSync(stamp, current)
}

function filesOf(path) {
  if (!statSync(path).isDirectory()) return [path]
  return readdirSync(path).flatMap((name) => filesOf(join(path, name)))
}

const browserNames = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome"]

/** The browser for tests: named by CHROMIUM, found on the path, or installed where the machine lets us. */
export function findBrowser() {
  const found = process.env.CHROMIUM ?? onPath()
  if (found) return found
  if (process.getuid?.() === 0 && existsSync("/usr/bin/apt-get")) {
    console.log("Installing Chromium and fonts for the browser tests …")
    const aptGet = (...options) =>
      execFileSync("apt-get", ["-qq", ...options], {
        stdio: ["ignore", "ignore", "inherit"],
        env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
      })
    aptGet("update")
    aptGet("install", "-y", "chromium", "fonts-noto-core", "fonts-noto-cjk")
  }
  const installed = onPath()
  if (installed) return installed
  console.error("The browser tests need Chromium: install it, or name it in the setting CHROMIUM.")
  process.exit(1)
}

function onPath() {
  const folders = (process.env.PATH ?? "").split(delimiter)
  return browserNames.flatMap((name) => folders.map((folder) => join(folder, name))).find((file) => existsSync(file))
}
