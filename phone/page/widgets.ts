/** A row with a name and a choice. */
export function select<Value extends string>(
  name: string,
  options: Record<Value, string>,
  onChange: (value: Value) => unknown,
) {
  const field = document.createElement("select")
  for (const [value, text] of Object.entries<string>(options)) field.append(new Option(text, value))
  field.addEventListener("change", () => onChange(field.value as Value))
  // Setting a value from code fires no change event, so `show` can reflect a new state without
  // calling `onChange` again.
  return { row: labelled(name, field), show: (value: Value) => void (field.value = value) }
}

/**
 * Like `select`, but with a boolean: `onChange` hears of the user's clicks only, not of `show`.
 */
export function checkbox(name: string, onChange: (isOn: boolean) => unknown) {
  const field = document.createElement("input")
  field.type = "checkbox"
  field.addEventListener("change", () => onChange(field.checked))
  return { row: labelled(name, field), show: (isOn: boolean) => void (field.checked = isOn) }
}

/**
 * The text goes in as `textContent`, so any markup in it appears as plain characters.
 */
export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text: string) {
  const made = document.createElement(tag)
  made.textContent = text
  return made
}

/**
 * The field sits inside its label, so a click on the name reaches it, too.
 */
function labelled(name: string, field: HTMLElement) {
  field.ariaLabel = name
  const row = element("label", name)
  row.append(field)
  return row
}
