import type { CommunityComment } from '@/contract/comments'

type Listener = (comment: CommunityComment) => void

const listeners = new Set<Listener>()

/** The service has taken what the viewer made of a comment, in whichever list they found it. */
export const tellCommentChange: Listener = comment => listeners.forEach(listener => listener(comment))

export function onCommentChange(listener: Listener): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
