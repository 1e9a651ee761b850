import "./dialogs.css"

export const isSystemDialogOpen = () => document.querySelector(".phone-dialog[open]") !== null

/** A dialog of the phone itself, above whatever the app shows. Resolves with the button's text, null when dismissed. */
export function showSystemDialog<Button extends string>(
  title: string,
  buttons: readonly Button[],
  content: (string | Node)[] = [],
): Promise<Button | null> {
  const dialog = document.createElement("dialog")
  dialog.className = "phone-dialog"
  dialog.setAttribute("aria-label", title)
  const heading = document.createElement("h2")
  heading.textContent = title
  dialog.append(heading, ...content)
  return new Promise((resolve) => {
    let choice: Button | null = null
    for (const text of buttons) {
      const button = document.createElement("button")
      button.textContent = text
      button.addEventListener("click", () => {
        choice = text
        dialog.close()
      })
      dialog.append(button)
    }
    dialog.addEventListener("close", () => {
      dialog.remove()
      resolve(choice)
    })
    document.body.append(dialog)
    dialog.showModal()
  })
}
