import { ask } from '@/client/ask'
import { readSecureDraft, saveSecureDraft } from '@/client/drafts'
import { isTried } from '@/client/intents'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { recordOf } from '@/rules/recordOf'
import { createCommentKeys } from '../../createCommentKeys'
import { isSubmitting, submitCommentOnce } from '../../submitCommentOnce'
import { anchorOf } from '../../validAnchor'

export const LONGEST_COMMENT = 2000

/** What stands in a composer, as the phone keeps it. */
export interface CommentDraft {
  body: string
  spoiler: boolean
  /** The comment that it answers. */
  parent: string | null
  anchor: CommunityAnchor | null
}

export const EMPTY_DRAFT: CommentDraft = { body: '', spoiler: false, parent: null, anchor: null }

export function commentDraftOf(stored: unknown): CommentDraft {
  const { body, spoiler, parent, anchor } = recordOf(stored) ?? {}
  return {
    body: typeof body === 'string' && body.length <= LONGEST_COMMENT ? body : '',
    spoiler: spoiler === true,
    parent: typeof parent === 'string' ? parent : null,
    anchor: anchorOf(anchor),
  }
}

/** How one person's comments reach a thread: each once, whatever happens on the way and wherever the person has gone. */
export function createPosting(viewerId: string, thread: CommentThreadRef) {
  const { kind, id } = thread
  const threadKey = kind === 'CLIP' ? `clip:${id}` : id
  const draftId = `comment:${viewerId}:${threadKey}`
  const keyOf = ({ body, spoiler, parent, anchor }: CommentDraft) =>
    `comment:${threadKey}:${parent}:${spoiler}:${JSON.stringify(anchor)}:${body}`

  const keys = createCommentKeys(viewerId)

  /** What was written since stays. The keys do, too, until no draft can bring the same comment back. */
  async function forgetDraft(key: string) {
    if (keyOf(commentDraftOf(await readSecureDraft(draftId))) !== key) return
    await saveSecureDraft(draftId, EMPTY_DRAFT)
    await keys.end()
  }

  return {
    draftId,
    restore(stored: unknown) {
      const draft = commentDraftOf(stored)
      keys.remember(keyOf(draft))
      return draft
    },
    isOnItsWay: (draft: CommentDraft) => isSubmitting(viewerId, keyOf(draft)),
    /** The service may know of it already. */
    isTried: (draft: CommentDraft) => isTried(viewerId, keyOf(draft)).catch(() => false),
    post(draft: CommentDraft) {
      const key = keyOf(draft)
      async function send() {
        await saveSecureDraft(draftId, draft).catch(() => {}) // it can be sent all the same
        const { parent: parentId, ...written } = draft
        const idempotencyKey = await keys.keyOf(key)
        return ask<'createComment' | 'createClipComment' | 'createPostComment'>(
          `${commentThreadPath(thread)}/comments`,
          {
            body: { ...written, parentId, idempotencyKey, asCreator: false },
            expectedViewer: viewerId,
            /** Under one key it stays one comment. */
            ifLost: 'sendAgain',
          },
        )
      }
      return submitCommentOnce(viewerId, key, send, () => forgetDraft(key))
    },
    /** The writer has emptied the field. */
    beginAnew: () => void keys.end(),
  }
}
