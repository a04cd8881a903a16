import type { QueryKey } from '@tanstack/react-query'

export const ANONYMOUS = 'anonymous'

/** One path read by two viewers, or in two languages, is two entries. */
export const loadKey = (path: string, actor: string | null | undefined, scope: string) =>
  ['load', actor || ANONYMOUS, scope, path] as const

/** A page of a list, told apart from a single read of its address. A list of one's own has a name. */
export const pageKey = (path: string, actor: string | null | undefined, scope: string, own = '') =>
  [...loadKey(path, actor, scope), 'page', own] as const

export const isPageKey = (key: QueryKey): boolean => key[4] === 'page'

const part = (key: QueryKey, index: number): string | null => {
  const value = key[0] === 'load' && typeof key[3] === 'string' ? key[index] : null
  return typeof value === 'string' ? value : null
}

/** The path that an entry reads; null for entries of another kind. */
export const urlOf = (key: QueryKey) => part(key, 3)

/** Whether two entries were read for the same viewer and in the same language. */
export const isSameReader = (one: QueryKey, other: QueryKey) => one[1] === other[1] && one[2] === other[2]

export const actorOf = (key: QueryKey) => part(key, 1)
