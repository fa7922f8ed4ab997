import { type FunctionalComponent, h, type VNode } from 'vue'
import { serverUrl } from '@/core/server/line'

const tagNames = (text: string) => new Set(text.split(' '))

const inMessages = tagNames('BR P B STRONG SPAN SMALL')
const inPages = tagNames(
  'BR P B STRONG SPAN SMALL DIV EM I U H1 H2 H3 H4 H5 H6 HR UL OL LI TABLE CAPTION THEAD TBODY TR TH TD A IMG',
)
const dropped = tagNames('SCRIPT STYLE TEMPLATE')

/** The few attributes without which a table, a link or a picture is not what it was. */
function attributesOf(element: Element) {
  const read = (name: string) => element.getAttribute(name) ?? ''
  switch (element.tagName) {
    case 'TH':
    case 'TD':
      return { colspan: Number(read('colspan')) || undefined, rowspan: Number(read('rowspan')) || undefined }
    case 'IMG':
      return { src: serverUrl(read('src')), alt: read('alt') }
    case 'A': {
      const href = read('href')
      // a route of the client itself
      if (href.startsWith('#/')) return { href }
      return { href: serverUrl(href), target: '_blank', rel: 'noopener' }
    }
  }
}

function draw(node: Node, allowed: Set<string>): (VNode | string)[] {
  if (node instanceof Text) return [node.data]
  if (!(node instanceof Element) || dropped.has(node.tagName)) return []
  const children = Array.from(node.childNodes).flatMap((child) => draw(child, allowed))
  if (!allowed.has(node.tagName)) return children
  return [h(node.tagName.toLowerCase(), attributesOf(node), children)]
}

/**
 * The one place that turns text with markup into elements. Such texts come from the server and may hold names that
 * players choose, so a message keeps nothing but line breaks, paragraphs, bold and plain spans. A `page`, such as an
 * announcement or the rules of a promotion, also has lists, tables, links and pictures.
 */
export const RichText: FunctionalComponent<{ text: string; page?: boolean }> = ({ text, page }) =>
  draw(new DOMParser().parseFromString(text, 'text/html').body, page ? inPages : inMessages)

RichText.props = { text: String, page: Boolean }

/** Foreign text that is no markup, for a place that may hold some: in a message, or on the platform's own pages. */
export function plainText(text?: string | null) {
  return (text ?? '')
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/"/g, '&quot;')
    .replace(/'/g, '&#39;')
}

/** The way back for markup that the server sends as plain text. */
export function HtmlDecode(text: string) {
  const { body } = new DOMParser().parseFromString(text.replace(/</g, '&lt;'), 'text/html')
  return body.textContent ?? ''
}
