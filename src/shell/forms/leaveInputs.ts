/** Puts the phone's keyboard away, so that the answer to what was typed can be seen. */
export function leaveInputs() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
