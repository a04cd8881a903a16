import { tryOr } from './tryOr'

/** Parses an address, or returns null when it is invalid. A relative address needs `base`. */
export const parsedUrl = (text: string, base?: string): URL | null => tryOr(() => new URL(text, base), null)

/** Decodes percent escapes, or returns null when one is malformed. */
export const decodedUrlPart = (part: string): string | null => tryOr(() => decodeURIComponent(part), null)
