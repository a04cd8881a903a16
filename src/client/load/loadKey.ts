import type { QueryKey } from '@tanstack/react-query'

export const ANONYMOUS = 'anonymous'

/** Returns the cache key for the data of a path. Each viewer and each language has separate data. */
export const loadKey = (path: string, actor: string | null | undefined, locale: string) =>
  ['load', actor || ANONYMOUS, locale, path] as const

/**
 * Returns the cache key for one page of a list. The key has an extra part, because `loadKey` may be used for
 * other data of the same path. Pass `ownKey` for a list that must not share its cached pages with other
 * lists.
 */
export const listPageKey = (path: string, actor: string | null | undefined, locale: string, ownKey = '') =>
  [...loadKey(path, actor, locale), 'page', ownKey] as const

export const isListPageKey = (key: QueryKey): boolean => key[4] === 'page'

const keyPartAt = (key: QueryKey, index: number): string | null => {
  const value = key[0] === 'load' && typeof key[3] === 'string' ? key[index] : null
  return typeof value === 'string' ? value : null
}

/** Returns the path that a cache key contains, or null if the key doesn't come from `loadKey`. */
export const urlOf = (key: QueryKey) => keyPartAt(key, 3)

export const isSameViewerAndLanguage = (one: QueryKey, other: QueryKey) =>
  one[1] === other[1] && one[2] === other[2]

export const actorOf = (key: QueryKey) => keyPartAt(key, 1)
