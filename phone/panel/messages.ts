/*
 * Shows the text messages that the host reports. Each event brings the whole list for the panel,
 * newest first, and its first message also pops up if it is later than what was seen before.
 */
import type { ReceivedSms } from "../host/events.ts"
import { on } from "../page/link.ts"
import { element } from "../page/widgets.ts"

const shownFor = 12_000

/** Text messages: a list in the panel, and the newest as a notification over the screen. */
export function showMessages() {
  const list = document.querySelector("#messages")!
  // Starting from now keeps messages from before the page opened out of the notifications; they
  // appear in the list only.
  let newest = Date.now()
  on("sms", ({ messages }) => {
    list.replaceChildren(...messages.map(row))
    if (!messages.length) list.append(element("li", "Codes that the cloud sends by SMS arrive here."))
    const [latest] = messages
    if (latest && latest.at > newest) notify(latest)
    newest = Math.max(newest, latest?.at ?? 0)
  })
}

function row({ phone, text }: ReceivedSms) {
  const item = document.createElement("li")
  item.append(element("strong", `To ${phone}`), text)
  return item
}

function notify({ phone, text }: ReceivedSms) {
  const note = document.createElement("div")
  note.className = "notification"
  note.append(element("strong", `Message to ${phone}`), element("span", text))
  // The first run of at least four digits is taken for the code: "Your code is 482913" gives
  // 482913.
  const code = text.match(/\d{4,}/)?.[0]
  const button = element("button", code ? "Copy code" : "Close")
  button.className = "button"
  button.addEventListener("click", () => {
    if (code) void navigator.clipboard.writeText(code)
    note.remove()
  })
  note.append(button)
  document.querySelector("#notification")!.replaceChildren(note)
  // The timer holds its own note, so it can't remove a newer one that has taken its place.
  setTimeout(() => note.remove(), shownFor)
}
