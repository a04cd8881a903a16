import { ask } from '@/client/ask'
import type { StudioWorkListItem } from '@/contract/studioWorks'
import type { WorkDraft } from '@/rules/studio/workDraft'

interface NewWork {
  channelId: string
  body: WorkDraft['metadata']
  expectedViewer?: string
  /** The same work was sent before and not answered, so it may be there already. */
  unanswered: boolean
}

/** Makes a work in a channel and gives its id. */
export async function createWork({ channelId, body, expectedViewer, unanswered }: NewWork): Promise<string> {
  const path = `/api/beta/channels/${channelId}/works` as const
  const isMade = (work: StudioWorkListItem) =>
    !('unreadable' in work) && work.payload.metadata.slug === body.slug
  const made = unanswered && (await ask<'studioWorks'>(path, { expectedViewer })).find(isMade)
  return made ? made.id : (await ask<'createDraftWork'>(path, { body, expectedViewer })).id
}
