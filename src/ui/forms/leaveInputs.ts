/** Closes the phone's keyboard, so that the result is visible. */
export function leaveInputs() {
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && activeElement.matches('input, textarea, select')) {
    activeElement.blur()
  }
}
