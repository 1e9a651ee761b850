import { pause } from "../clock.ts"
import { Failure, Refused, Told } from "../failures.ts"
import { APIManger } from "../nas/APIManger.ts"
import type { PathOf } from "../nas/endpoints.ts"
import { S } from "../texts/S.ts"

type Progress = Extract<PathOf<"GET">, `${string}/oprate`>

/** So many polls in a row may bring nothing new. */
const patience = 10

/**
 * Waits until a task of the NAS has done its work; throws when it has not. While nothing moves it is asked ever more
 * seldom, since one percent of a large folder takes its time.
 */
export async function followTask(id: number, poll: Progress = "/filestation/file/oprate") {
  const { client, ended } = APIManger.current
  const options = { query: { task_id: id }, signal: ended }
  let reached = 0
  let idle = 0
  let silence: Failure | undefined
  while (true) {
    idle++
    try {
      const { ratio } = await client.call("GET", poll, options)
      if (ratio === 100) return
      if (ratio > reached) idle = 0
      reached = ratio
      silence = undefined
    } catch (error) {
      if (error instanceof Refused) break
      if (!(error instanceof Failure) || ended.aborted) throw error
      silence = error
    }
    if (idle === patience) break
    await pause(Math.min(0.25 * 2 ** idle, 30))
  }
  // Nobody knows what became of a task on a NAS that no longer answers.
  if (silence) throw silence
  await client.call("DELETE", "/filestation/file/oprate", options).catch(() => {})
  throw new Told(S.operateFail)
}
