import { execFileSync, spawnSync } from "node:child_process"
import { existsSync, readFileSync, writeFileSync } from "node:fs"
import { createHash } from "node:crypto"
import { delimiter, join } from "node:path"

export const root = join(import.meta.dirname, "..")
const stamp = join(root, "node_modules/.tessaly-installed")

/** Installs the packages of the lock file, when they aren't there yet. */
export function installPackages() {
  const wanted = createHash("sha256")
    .update(readFileSync(join(root, "package-lock.json")))
    .digest("hex")
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === wanted) return
  console.log("Installing packages (only needed now and then) …")
  execFileSync("npm", ["ci", "--no-audit", "--no-fund", "--loglevel=error"], {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
  })
  writeFileSync(stamp, wanted)
}

/** Runs one of the installed tools; the script ends with it when it fails. */
export function run(tool, ...options) {
  const { status } = spawnSync(process.execPath, [join(root, "node_modules", tool), ...options], {
    cwd: root,
    stdio: "inherit",
  })
  if (status !== 0) process.exit(status ?? 1)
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
