/** The address in a text, or null when there is none. A relative one needs a base. */
export function parsedUrl(text: string, base?: string): URL | null {
  try {
    return new URL(text, base)
  } catch {
    return null // no address
  }
}

/** A part of an address without its escapes, or null when one is broken. */
export function decodedPart(part: string): string | null {
  try {
    return decodeURIComponent(part)
  } catch {
    return null // as above
  }
}
