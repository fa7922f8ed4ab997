import { type FunctionalComponent, h, type VNode } from 'vue'

const allowed = new Set(['BR', 'P', 'B', 'STRONG', 'SPAN'])
const dropped = new Set(['SCRIPT', 'STYLE'])

function draw(node: Node): (VNode | string)[] {
  if (node instanceof Text) return [node.data]
  if (!(node instanceof Element) || dropped.has(node.tagName)) return []
  const children = Array.from(node.childNodes).flatMap(draw)
  return allowed.has(node.tagName) ? [h(node.tagName.toLowerCase(), children)] : children
}

/**
 * The one place that turns text with markup into elements. Messages come from the server and from names that
 * players choose, so nothing but line breaks, paragraphs, bold and plain spans is kept, and no attribute.
 */
export const RichText: FunctionalComponent<{ text: string }> = ({ text }) =>
  draw(new DOMParser().parseFromString(text, 'text/html').body)

RichText.props = ['text']

/** Foreign text that is no markup, for a place in a message that may hold some. */
export function plainText(text: string) {
  return text.replace(/&/g, '&amp;').replace(/</g, '&lt;')
}
