/** Keeps free what the drawn phone covers: its status bar lies over the top of the app. */
export function fitIntoFrame() {
  const frame = window.frameElement
  const fit = () => {
    const covered = frame && window.parent.getComputedStyle(frame).getPropertyValue("--covered-top")
    document.documentElement.style.setProperty("--safe-top", covered || "0px")
  }
  fit()
  window.addEventListener("resize", fit)
}
