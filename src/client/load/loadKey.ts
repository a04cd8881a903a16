import type { QueryKey } from '@tanstack/react-query'

export const ANONYMOUS = 'anonymous'

/** Returns the cache key for the data of a path. Each viewer and each language has separate data. */
export const loadKey = (path: string, actor: string | null | undefined, scope: string) =>
  ['load', actor || ANONYMOUS, scope, path] as const

/**
 * Returns the cache key for one page of a list. The key has an extra part, because `loadKey` may be used for
 * other data of the same path. Pass `own` for a list that must not share its cached pages with other lists.
 */
export const listPageKey = (path: string, actor: string | null | undefined, scope: string, own = '') =>
  [...loadKey(path, actor, scope), 'page', own] as const

export const isListPageKey = (key: QueryKey): boolean => key[4] === 'page'

const part = (key: QueryKey, index: number): string | null => {
  const value = key[0] === 'load' && typeof key[3] === 'string' ? key[index] : null
  return typeof value === 'string' ? value : null
}

/** Returns the path that a cache key contains, or null if the key doesn't come from `loadKey`. */
export const urlOf = (key: QueryKey) => part(key, 3)

export const isSameViewerAndLanguage = (one: QueryKey, other: QueryKey) =>
  one[1] === other[1] && one[2] === other[2]

export const actorOf = (key: QueryKey) => part(key, 1)
