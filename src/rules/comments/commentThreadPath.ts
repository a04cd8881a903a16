/** What a thread of comments belongs to: an episode, a clip or a channel post. */
export type CommentThreadRef = Readonly<{ kind: 'EPISODE' | 'CLIP' | 'POST'; id: string }>

/** The thread of a video, which viewers can also like. */
export type VideoThreadRef = CommentThreadRef & Readonly<{ kind: 'EPISODE' | 'CLIP' }>

const FOLDERS = { EPISODE: 'episodes', POST: 'channel-posts', CLIP: 'clips' } as const

/** Returns the service's path of a thread. Append "/comments" or "/like" to it. */
export const commentThreadPath = <Kind extends CommentThreadRef['kind']>({
  kind,
  id,
}: Readonly<{ kind: Kind; id: string }>) => `/api/beta/${FOLDERS[kind]}/${encodeURIComponent(id)}` as const

export type CommentThreadPath = ReturnType<typeof commentThreadPath>

type CommentOrigin = Readonly<{
  id: string
  postId?: string | null
  episodeId?: string | null
  videoId?: string | null
}>

/**
 * Returns the thread in which a comment was written. If the comment has no post, episode or video id, its own
 * id serves as the id of a clip.
 */
export function commentThreadOf({ id, postId, episodeId, videoId }: CommentOrigin): CommentThreadRef {
  if (postId) return { kind: 'POST', id: postId }
  return episodeId ? { kind: 'EPISODE', id: episodeId } : { kind: 'CLIP', id: videoId ?? id }
}
