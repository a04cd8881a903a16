/** The address in a text, or null when there is none. A relative one needs a base. */
export function parsedUrl(text: string, base?: string): URL | null {
  try {
    return new URL(text, base)
  } catch {
    return null // no address
  }
}
