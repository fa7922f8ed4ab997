/** Puts the phone's keyboard away, so that the answer to what was typed can be seen. */
export function leaveInputs() {
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && activeElement.matches('input, textarea, select')) {
    activeElement.blur()
  }
}
