import { wait } from "../ui/overlays.tsx"
import { gate } from "./gate.ts"
import { showFailure } from "./showFailure.ts"

/**
 * Runs a job that the user waits for: without a connection it only says so, else input is held until the job ends.
 * Gives the job's result; undefined when there was no connection or the job failed, which the user has then been told.
 */
export async function busy<Result>(job: () => Promise<Result>): Promise<Result | undefined> {
  if (!gate("connection")) return undefined
  const waiting = wait()
  try {
    return await job()
  } catch (error) {
    showFailure(error)
    return undefined
  } finally {
    waiting.close()
  }
}
