/**
 * Tells the styles how much the system enlarges every text: figures are large as they are, and what stands in a
 * frame that doesn't grow must stay in it.
 */
export function measureTextZoom() {
  const probe = document.createElement('span')
  probe.style.fontSize = '100px'
  document.body.append(probe)
  const zoom = Number.parseFloat(getComputedStyle(probe).fontSize) / 100
  probe.remove()
  if (zoom > 1) document.documentElement.style.setProperty('--zoom', String(zoom))
}
