import { backEvent, leaveEvent } from "../page/life.ts"

export interface Screen {
  back(): void
  /** Starts the app anew, as a phone does when its language changes. */
  restart(): void
}

/** The app's frame, the home screen behind it, and the clock above. */
export function runScreen(): Screen {
  const frame = document.querySelector<HTMLIFrameElement>("#app")!
  const home = document.querySelector<HTMLElement>(".home")!

  function show(isRunning: boolean) {
    frame.hidden = !isRunning
    home.hidden = isRunning
  }

  frame.addEventListener("load", () => {
    frame.contentWindow?.addEventListener(leaveEvent, (event) => {
      event.preventDefault()
      show(false)
      frame.src = "about:blank"
    })
  })
  document.querySelector("#launch")!.addEventListener("click", () => {
    frame.src = "/app/"
    show(true)
  })

  const clock = document.querySelector("#clock")!
  const tick = () => {
    clock.textContent = new Date().toLocaleTimeString("en-GB", { hour: "2-digit", minute: "2-digit" })
  }
  tick()
  setInterval(tick, 5000)

  return {
    back: () => frame.contentWindow?.dispatchEvent(new Event(backEvent)),
    restart: () => frame.contentWindow?.location.reload(),
  }
}
