import { ask } from '@/client/ask'
import { asWished } from '@/client/sure'
import { commentThreadPath, type VideoThreadRef } from '@/rules/comments/commentThreadPath'

/** Likes an episode or a video, or takes the like back. */
export function likeThread(thread: VideoThreadRef, liked: boolean, expectedViewer: string | null) {
  const path = `${commentThreadPath(thread)}/like` as const
  const body = { liked }
  return ask<'setEpisodeLiked' | 'setClipLiked'>(path, {
    method: 'PUT',
    body,
    expectedViewer,
    ifLost: () => asWished(ask<'episodeReaction' | 'clipReaction'>(path, { expectedViewer }), body),
  })
}
