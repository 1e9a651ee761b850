import { wait } from "../ui/overlays.tsx"
import { gate } from "./gate.ts"
import { showFailure } from "./showFailure.ts"

/**
 * Runs a job that the user waits for: without a connection it only says so, else input is held until the job ends.
 * Gives the job's result; undefined when there was no connection or the job failed, which the user has then been told.
 * What may take minutes is `cancellable`: the user can then end it, which the job learns from its signal.
 */
export async function busy<Result>(
  job: (signal: AbortSignal) => Promise<Result>,
  { cancellable = false } = {},
): Promise<Result | undefined> {
  if (!gate("connection")) return undefined
  const end = new AbortController()
  const waiting = wait(cancellable ? () => end.abort() : undefined)
  try {
    return await job(end.signal)
  } catch (error) {
    showFailure(error)
    return undefined
  } finally {
    waiting.close()
  }
}
