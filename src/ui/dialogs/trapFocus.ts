const FIELDS = 'a[href], button:enabled, input:enabled, select:enabled, textarea:enabled, [tabindex="0"]'

/** Keeps the focus inside an element: Tab on its last field goes to the first one, and back. */
export function trapFocus(event: KeyboardEvent, box: HTMLElement) {
  const fields = [...box.querySelectorAll<HTMLElement>(FIELDS)].filter((field) => field.offsetParent)
  const [edge, next] = event.shiftKey
    ? [fields[0], fields[fields.length - 1]]
    : [fields[fields.length - 1], fields[0]]
  const focused = document.activeElement
  if (focused !== edge && focused !== box && box.contains(focused)) return
  event.preventDefault()
  ;(next ?? box).focus()
}
