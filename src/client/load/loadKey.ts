import type { QueryKey } from '@tanstack/react-query'

export const ANONYMOUS = 'anonymous'

/** Returns the cache key of a path. Each viewer and each language has its own. */
export const loadKey = (path: string, actor: string | null | undefined, scope: string) =>
  ['load', actor || ANONYMOUS, scope, path] as const

/**
 * Returns the cache key of one page of a list, which differs from the key of a single read. Lists share their
 * pages only if they have the same `own`.
 */
export const pageKey = (path: string, actor: string | null | undefined, scope: string, own = '') =>
  [...loadKey(path, actor, scope), 'page', own] as const

export const isPageKey = (key: QueryKey): boolean => key[4] === 'page'

const part = (key: QueryKey, index: number): string | null => {
  const value = key[0] === 'load' && typeof key[3] === 'string' ? key[index] : null
  return typeof value === 'string' ? value : null
}

/** Returns the path in a cache key; null for keys of another kind. */
export const urlOf = (key: QueryKey) => part(key, 3)

/** Whether two cache keys belong to the same viewer and the same language. */
export const isSameReader = (one: QueryKey, other: QueryKey) => one[1] === other[1] && one[2] === other[2]

export const actorOf = (key: QueryKey) => part(key, 1)
