import type { Ask } from '@/client/createAsk'
import { commentThreadPath, type VideoThreadRef } from '@/rules/comments/commentThreadPath'

export function setThreadLiked(ask: Ask, thread: VideoThreadRef, liked: boolean) {
  return ask<'setEpisodeLiked' | 'setClipLiked'>(`${commentThreadPath(thread)}/like`, {
    body: { liked },
    ifLost: 'sendAgain',
  })
}
