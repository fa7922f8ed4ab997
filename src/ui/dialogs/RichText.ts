import { type FunctionalComponent, h, type VNode } from 'vue'
import { RouterLink } from 'vue-router'
import { serverUrl } from '@/core/server/line'

const tagNames = (text: string) => new Set(text.split(' '))

const inMessages = tagNames('BR P B STRONG SPAN SMALL')
const inPages = tagNames(
  'BR P B STRONG SPAN SMALL DIV EM I U H1 H2 H3 H4 H5 H6 HR UL OL LI TABLE CAPTION THEAD TBODY TR TH TD A IMG',
)
const dropped = tagNames('SCRIPT STYLE TEMPLATE')

/** The only attributes that are kept. */
function attributesOf(element: Element) {
  const read = (name: string) => element.getAttribute(name) ?? ''
  switch (element.tagName) {
    case 'TH':
    case 'TD':
      return { colspan: Number(read('colspan')) || undefined, rowspan: Number(read('rowspan')) || undefined }
    case 'IMG':
      return { src: serverUrl(read('src')), alt: read('alt') }
    case 'A':
      return { href: serverUrl(read('href')), target: '_blank', rel: 'noopener' }
  }
}

function draw(node: Node, allowed: Set<string>): (VNode | string)[] {
  if (node instanceof Text) return [node.data]
  if (!(node instanceof Element) || dropped.has(node.tagName)) return []
  const children = Array.from(node.childNodes).flatMap((child) => draw(child, allowed))
  if (!allowed.has(node.tagName)) return children
  const link = node.tagName === 'A' ? node.getAttribute('href') : null
  // a route of the client itself
  if (link?.startsWith('#/')) return [h(RouterLink, { to: link.slice(1) }, () => children)]
  const element = h(node.tagName.toLowerCase(), attributesOf(node), children)
  // a wide table is swiped by itself
  return [node.tagName === 'TABLE' ? h('div', { class: 'k-swipe' }, [element]) : element]
}

/**
 * Renders text with markup, and is the only place that does. Such texts come from the server and may contain names
 * that players choose, so messages keep only line breaks, paragraphs, bold text and spans. A `page`, such as an
 * announcement or the rules of a promotion, may also have lists, tables, links and pictures.
 */
export const RichText: FunctionalComponent<{ text: string; page?: boolean }> = ({ text, page }) => {
  // a server may send a record in place of a text
  const markup = typeof text === 'string' ? text : ''
  return draw(new DOMParser().parseFromString(markup, 'text/html').body, page ? inPages : inMessages)
}

RichText.props = { text: String, page: Boolean }

/**
 * Escapes text from outside before it is put into a message or a page, where markup is allowed. `otherwise` stands in
 * where there is none, or where a server sends a record in its place.
 */
export function plainText(text: unknown, otherwise = '') {
  const isText = typeof text === 'string' || typeof text === 'number'
  return ((isText && String(text)) || otherwise)
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/"/g, '&quot;')
    .replace(/'/g, '&#39;')
}

/** Restores markup that the server sends in escaped form. */
export function HtmlDecode(text: string) {
  const { body } = new DOMParser().parseFromString(text.replace(/</g, '&lt;'), 'text/html')
  return body.textContent ?? ''
}
