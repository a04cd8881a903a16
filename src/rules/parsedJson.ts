import { tryOr } from './tryOr'

/** Parses JSON. Returns null when the text is not valid JSON. */
export const parsedJson = (text: string): unknown => tryOr<unknown>(() => JSON.parse(text), null)

/** Parses a list that was stored as JSON. Returns an empty list when there is none. */
export function parsedList(text: string | null | undefined): readonly unknown[] {
  const list = text ? parsedJson(text) : null
  return Array.isArray(list) ? list : []
}
