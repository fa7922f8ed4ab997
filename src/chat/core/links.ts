export interface TextPart {
  text: string
  /** Given, the part is a link. */
  href?: string
}

// only what may stand in an address, so that a link ends where the Chinese text goes on
const address = '[-a-z0-9+&@#/%?=~_|!:,.;]*[-a-z0-9+&@#/%=~_|]'
const mail = String.raw`[\w.+-]{1,64}@[\w-]+(?:\.[\w-]+)+`
const links = new RegExp(`((?:https?|ftp)://${address}|www\\.${address}|${mail})`, 'i')

function hrefOf(link: string) {
  if (/^(https?|ftp):/i.test(link)) return link
  return /^www\./i.test(link) ? `http://${link}` : `mailto:${link}`
}

/** Cuts a text into plain pieces and links: web, `ftp:` and e-mail addresses. */
export function linkify(text: string): TextPart[] {
  // every second piece is what the expression has found
  const pieces = text.split(links).map((text, i) => (i % 2 ? { text, href: hrefOf(text) } : { text }))
  return pieces.filter(({ text }) => text)
}
