import { createContext, use, useEffect, useState, useSyncExternalStore } from 'react'
import type { CommunityComment } from '@/contract/comments'
import { withListed, withPosted, type PostedComment } from '@/rules/comments/postedComments'
import { createStore, neverChanges } from '@/rules/createStore'

function createPostedComments() {
  const { get, set, subscribe } = createStore<readonly PostedComment[]>([])
  return {
    get,
    subscribe,
    add: (comment: CommunityComment, countBefore: number) => set(withPosted(get(), comment, countBefore)),
    remove: (id: string) => set(get().map(one => (one.comment.id === id ? { ...one, deleted: true } : one))),
    /** These rows have come from the service. */
    see(rows: readonly Pick<CommunityComment, 'id'>[]) {
      const next = withListed(get(), rows)
      if (next !== get()) set(next)
    },
  }
}

type PostedComments = ReturnType<typeof createPostedComments>

/** What the viewer posted since a list was opened. Lists without a composer have none. */
export const PostedContext = createContext<PostedComments | null>(null)

export const useNewPosted = () => useState(createPostedComments)[0]

const NONE: readonly PostedComment[] = []
const nothing = () => NONE

/** The posted comments of the list around, which hears of the rows that a part of it has read. */
export function usePosted(posted: PostedComments | null, rows: readonly CommunityComment[]) {
  useEffect(() => posted?.see(rows), [posted, rows])
  return useSyncExternalStore(posted?.subscribe ?? neverChanges, posted?.get ?? nothing)
}

export const usePostedAround = () => use(PostedContext)
