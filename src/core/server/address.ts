function parse(text: string) {
  try {
    return new URL(text)
  } catch {
    return undefined
  }
}

/** Whether an address from outside may be opened: a web page, never a script or a local file. */
export function isWebAddress(text: string) {
  const protocol = parse(text)?.protocol
  return protocol === 'https:' || protocol === 'http:'
}

/** Whether a text is scheme, host and port of a web server and nothing else. */
export function isOrigin(text: string) {
  return isWebAddress(text) && /^\w+:\/\/[^/\\?#@\s]+$/.test(text)
}

/** Builds a request path from values that may hold any text. */
export function path(parts: TemplateStringsArray, ...values: (string | number)[]) {
  return parts.reduce((text, part, i) => text + encodeURIComponent(values[i - 1] ?? '') + part)
}
