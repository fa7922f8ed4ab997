/**
 * Keeps at most one offline banner at the end of the given element, following the window's offline
 * and online events.
 */
const ID = 'offlineElement'

/** Shows a banner while the phone is offline. */
export function startOfflineBanner(root: Element) {
  const remove = () => document.getElementById(ID)?.remove()

  function show() {
    remove()
    const banner = document.createElement('p')
    banner.id = ID
    banner.className = 'offline_show'
    banner.setAttribute('role', 'alert')
    banner.textContent = '无法连上网站　请检查你的网路连线'
    root.append(banner)
  }

  window.addEventListener('offline', show)
  window.addEventListener('online', remove)
  // The events tell only of changes, so a start without a connection is handled here.
  if (!navigator.onLine) show()
}
