export interface TextPart {
  text: string
  /** Set if the part is a link. */
  href?: string
}

// excludes Chinese characters, which often follow a link without a space
const address = '[-a-z0-9+&@#/%?=~_|!:,.;]*[-a-z0-9+&@#/%=~_|]'
const mail = String.raw`[\w.+-]{1,64}@[\w-]+(?:\.[\w-]+)+`
const links = new RegExp(`((?:https?|ftp)://${address}|www\\.${address}|${mail})`, 'i')

function hrefOf(link: string) {
  if (/^(https?|ftp):/i.test(link)) return link
  return /^www\./i.test(link) ? `http://${link}` : `mailto:${link}`
}

/** Splits a text into plain parts and links. Recognises web, FTP and e-mail addresses. */
export function linkify(text: string): TextPart[] {
  // the capturing group makes every second piece a link
  const pieces = text.split(links).map((text, i) => (i % 2 ? { text, href: hrefOf(text) } : { text }))
  return pieces.filter(({ text }) => text)
}
