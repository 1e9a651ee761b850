/*
 * Builds modal dialogs that remove themselves when they close. No list of open ones is kept; the
 * document itself is asked, by class name.
 */
import "./dialogs.css"
import { element } from "./widgets.ts"

export const isSystemDialogOpen = () => document.querySelector(".phone-dialog[open]") !== null

/** A dialog of the phone itself, above whatever the app shows. Resolves with the button's name, null when dismissed. */
export function showSystemDialog<Button extends string>(
  title: string,
  buttons: Record<Button, string>,
  content: (string | Node)[] = [],
): Promise<Button | null> {
  const dialog = document.createElement("dialog")
  dialog.className = "phone-dialog"
  dialog.setAttribute("aria-label", title)
  dialog.append(element("h2", title), ...content)
  return new Promise((resolve) => {
    // Stays null when the dialog closes without a button, as with Escape.
    let choice: Button | null = null
    for (const [name, text] of Object.entries<string>(buttons)) {
      const button = element("button", text)
      button.addEventListener("click", () => {
        choice = name as Button
        // A click only notes the choice; the close event settles the promise for every way out.
        dialog.close()
      })
      dialog.append(button)
    }
    dialog.addEventListener("close", () => {
      dialog.remove()
      resolve(choice)
    })
    document.body.append(dialog)
    // Throws unless the dialog is already in the document.
    dialog.showModal()
  })
}
