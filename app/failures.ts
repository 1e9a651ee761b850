/** Every way in which a request to a NAS or the cloud can fail. Anything else that is thrown is a mistake in the app. */
export abstract class Failure extends Error {}

/** The NAS answered with a code other than 0. */
export class Refused extends Failure {
  constructor(
    readonly code: number,
    /** The NAS's own words. */
    readonly text: string,
    readonly data: unknown = {},
  ) {
    super(`refused with code ${code}`)
  }
}

/** The cloud answered with a code other than 200. */
export class CloudRefused extends Failure {
  constructor(
    readonly code: number,
    readonly text: string,
  ) {
    super(`refused by the cloud with code ${code}`)
  }
}

export class TimedOut extends Failure {}

/** No connection, a broken one, or an answer that is none. */
export class Unreachable extends Failure {}

/** Given up by the app itself, as all requests are at the end of their session. Nobody has to be told. */
export class Cancelled extends Failure {}

/** A failure that already knows the words for the user. */
export class Told extends Failure {}

/** For steps that the app can do without, or tries again anyway: their failures are no news. */
export function quietly(error: unknown): undefined {
  if (!(error instanceof Failure)) throw error
}

/** When the NAS refuses, the user reads what it says itself. */
export function inItsWords<Reply>(reply: Promise<Reply>) {
  return reply.catch((error: unknown) => {
    throw error instanceof Refused && error.text ? new Told(error.text) : error
  })
}
