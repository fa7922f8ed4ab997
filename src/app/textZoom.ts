/**
 * Passes the system's text zoom on to the styles, which use it where space is limited.
 */
export function measureTextZoom() {
  const probe = document.createElement('span')
  probe.style.fontSize = '100px'
  document.body.append(probe)
  const zoom = Number.parseFloat(getComputedStyle(probe).fontSize) / 100
  probe.remove()
  if (zoom > 1) document.documentElement.style.setProperty('--zoom', String(zoom))
}
