import { tryOr } from './tryOr'

/** The address in a text, or null when there is none. A relative one needs a base. */
export const parsedUrl = (text: string, base?: string): URL | null => tryOr(() => new URL(text, base), null)

/** A part of an address without its escapes, or null when one is broken. */
export const decodedPart = (part: string): string | null => tryOr(() => decodeURIComponent(part), null)
