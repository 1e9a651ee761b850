import { phone } from "./phone.ts"

/** Waits so many milliseconds. The signal ends it at once. */
export function sleep(milliseconds: number, signal?: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    if (signal?.aborted) return reject(signal.reason)
    const stop = () => {
      clearTimeout(timer)
      reject(signal?.reason)
    }
    const timer = setTimeout(() => {
      signal?.removeEventListener("abort", stop)
      resolve()
    }, milliseconds)
    signal?.addEventListener("abort", stop, { once: true })
  })
}

/** Waits of the app's own rhythm (polls, a NAS that starts), in seconds of a real device. Their scale is a setting. */
export function pause(seconds: number, signal?: AbortSignal) {
  return sleep((seconds * 1000) / phone.app.configuration.timeScale, signal)
}

/** Runs `step` every so many seconds, one at a time, until the signal ends it. A step that fails is no reason to stop. */
export async function poll(seconds: number, step: () => Promise<unknown>, signal: AbortSignal) {
  while (true) {
    try {
      await pause(seconds, signal)
    } catch {
      return
    }
    await step().catch((error) => console.warn("A regular check failed:", error))
    if (signal.aborted) return
  }
}
