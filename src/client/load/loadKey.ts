import type { QueryKey } from '@tanstack/react-query'

export const ANONYMOUS = 'anonymous'

/** One path read by two viewers, or in two languages, is two entries. */
export const loadKey = (path: string, actor: string | null | undefined, scope: string) =>
  ['load', actor || ANONYMOUS, scope, path] as const

/** A list whose pages are one entry, told apart from a single read of the address where it begins. */
export const pagesKey = (path: string, actor: string | null | undefined, scope: string) =>
  [...loadKey(path, actor, scope), 'pages'] as const

export const isPagesKey = (key: QueryKey): boolean => key[4] === 'pages'

const part = (key: QueryKey, index: number): string | null => {
  const value = key[0] === 'load' && typeof key[3] === 'string' ? key[index] : null
  return typeof value === 'string' ? value : null
}

/** The path that an entry reads; null for entries of another kind. */
export const urlOf = (key: QueryKey) => part(key, 3)

/** Whether two entries were read for the same viewer and in the same language. */
export const isSameReader = (one: QueryKey, other: QueryKey) => one[1] === other[1] && one[2] === other[2]

export const actorOf = (key: QueryKey) => part(key, 1)
