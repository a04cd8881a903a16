import type { ClipFeedItem } from '@/contract/catalog'
import type { VideoThreadRef } from '../comments/commentThreadPath'

type DiscussedClip = Readonly<
  Pick<ClipFeedItem, 'id' | 'kind' | 'episodeId' | 'conversation'> & {
    watch?: Readonly<{ episodeId: string }> | null
  }
>

/** Returns the comment thread of a clip. A trailer shares its episode's thread, a short has its own. */
export function clipConversation({ id, kind, conversation, ...item }: DiscussedClip): VideoThreadRef {
  if (kind === 'CLIP') return { kind: 'CLIP', id }
  if (conversation) return conversation
  const episodeId = item.episodeId ?? item.watch?.episodeId
  return episodeId ? { kind: 'EPISODE', id: episodeId } : { kind: 'CLIP', id }
}
