import { askAs } from '@/client/ask'
import { saveSecureDraft } from '@/client/drafts'
import type { CommunityComment } from '@/contract/comments'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { recordOf } from '@/rules/recordOf'
import { commentKeys } from '../../commentKeys'
import { submitCommentOnce } from '../../submitCommentOnce'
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

export interface Posted {
  comment: CommunityComment
  /** It was not the first attempt: the service may have counted the comment before. */
  again: boolean
}

function draftOf(stored: unknown): CommentDraft {
  const { body, spoiler, parent, anchor } = recordOf(stored) ?? {}
  return {
    body: typeof body === 'string' && body.length <= LONGEST_COMMENT ? body : '',
    spoiler: spoiler === true,
    parent: typeof parent === 'string' ? parent : null,
    anchor: anchorOf(anchor),
  }
}

/** How one person's comments reach a thread: each once, whatever happens on the way. */
export function createPosting(viewerId: string, thread: CommentThreadRef) {
  const ask = askAs(viewerId)
  const threadKey = thread.kind === 'CLIP' ? `clip:${thread.id}` : thread.id
  const draftId = `comment:${viewerId}:${threadKey}`
  const keys = commentKeys(viewerId, draftId)
  const wordsOf = ({ body, spoiler, parent, anchor }: CommentDraft) =>
    `comment:${threadKey}:${parent}:${spoiler}:${JSON.stringify(anchor)}:${body}`

  return {
    draftId,
    restore(stored: unknown) {
      const draft = draftOf(stored)
      keys.remember(wordsOf(draft))
      return draft
    },
    async post(draft: CommentDraft): Promise<Posted> {
      const { parent: parentId, ...written } = draft
      const words = wordsOf(draft)
      const again = await keys.isTried(words)
      const comment = await submitCommentOnce(viewerId, words, async () => {
        const idempotencyKey = await keys.keyOf(words)
        return ask<'createComment' | 'createClipComment' | 'createPostComment'>(
          `${commentThreadPath(thread)}/comments`,
          { body: { ...written, parentId, idempotencyKey, asCreator: false }, ifLost: 'sendAgain' },
        )
      })
      return { comment, again }
    },
    /** What was posted is no draft any more. While the phone still has it, its words must stay the same comment. */
    settle: () => saveSecureDraft(draftId, EMPTY_DRAFT).then(keys.end, () => {}),
    /** The writer has emptied the field. */
    beginAnew: keys.end,
  }
}
