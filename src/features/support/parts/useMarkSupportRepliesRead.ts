import { useEffect } from 'react'
import type { SupportCase } from '@/contract/support'
import { secureStore } from '@/platform/secureStore'
import { mergeSupportRead, parseSupportRead, supportReplyKey } from '@/rules/support/supportReplies'

export const loadSeenReplyIds = async (viewerId: string) =>
  parseSupportRead(await secureStore.getItemAsync(supportReplyKey(viewerId)))

async function markRead(viewerId: string, ids: readonly string[]) {
  const mergedIds = mergeSupportRead(await loadSeenReplyIds(viewerId), ids)
  await secureStore.setItemAsync(supportReplyKey(viewerId), JSON.stringify(mergedIds))
}

export function useMarkSupportRepliesRead(supportCase: SupportCase | null, viewerId: string) {
  useEffect(() => {
    const replies = supportCase?.messages.filter(({ author }) => author === 'STAFF') ?? []
    if (!replies.length) return
    markRead(
      viewerId,
      replies.map(({ id }) => id),
    ).catch(() => {}) // the replies then stay marked as unread
  }, [supportCase, viewerId])
}
