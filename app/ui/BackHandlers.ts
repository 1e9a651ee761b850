/** True when the handler has done something with the press, so that nothing else should. */
export type BackHandler = () => boolean

/** What one screen or overlay does with the back key; the newest handler is asked first. */
export class BackHandlers {
  private readonly handlers: BackHandler[] = []

  add(handler: BackHandler) {
    this.handlers.push(handler)
    return () => void this.handlers.splice(this.handlers.indexOf(handler), 1)
  }

  handle() {
    return this.handlers.toReversed().some((handler) => handler())
  }
}
