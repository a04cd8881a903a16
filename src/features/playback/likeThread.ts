import { ask } from '@/client/ask'
import { commentThreadPath, type VideoThreadRef } from '@/rules/comments/commentThreadPath'

/** Likes an episode or a video, or takes the like back. */
export function likeThread(thread: VideoThreadRef, liked: boolean, expectedViewer: string | null) {
  return ask<'setEpisodeLiked' | 'setClipLiked'>(`${commentThreadPath(thread)}/like`, {
    method: 'PUT',
    body: { liked },
    expectedViewer,
    ifLost: 'sendAgain',
  })
}
