import { tryOr } from './tryOr'

/** What a text of unknown origin says as JSON; null for damaged text too. */
export const parsedJson = (text: string): unknown => tryOr<unknown>(() => JSON.parse(text), null)

/** The entries of a list that was stored as JSON; none where there is no such list. */
export function parsedList(text: string | null | undefined): readonly unknown[] {
  const list = text ? parsedJson(text) : null
  return Array.isArray(list) ? list : []
}
