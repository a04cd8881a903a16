import { askAs } from '@/client/ask'
import { saveSecureDraft } from '@/client/drafts'
import { communityAnchorInput, type CommunityAnchor } from '@/contract/communityInputs'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { recordOf } from '@/rules/recordOf'
import { commentKeys } from '../../commentKeys'
import { submitCommentOnce } from '../../submitCommentOnce'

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

/** Whether a value names a scene that a comment can point at. */
export const validAnchor = (value: unknown): value is CommunityAnchor =>
  communityAnchorInput.safeParse(value).success

/** A scene of one's own, or null. */
export const anchorOf = (value: unknown): CommunityAnchor | null => (validAnchor(value) ? { ...value } : null)

/** A stored draft names the comment that it answers. Whoever has chosen another one meanwhile answers that. */
const onRestoreParent = (stored: unknown, chosen: string | null) =>
  chosen ?? (typeof stored === 'string' ? stored : null)

/** What is sound of a stored draft, and what has been written before that was read. */
function restoreDraft(stored: unknown, written: CommentDraft): CommentDraft {
  const { body, spoiler, parent, anchor } = recordOf(stored) ?? {}
  const kept = typeof body === 'string' && body.length <= LONGEST_COMMENT ? body : ''
  return {
    body: [kept, written.body].filter(Boolean).join(' '),
    spoiler: written.spoiler || spoiler === true,
    parent: onRestoreParent(parent, written.parent),
    anchor: written.anchor ?? anchorOf(anchor),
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
    restore(stored: unknown, written: CommentDraft) {
      keys.remember(wordsOf(restoreDraft(stored, EMPTY_DRAFT)))
      return restoreDraft(stored, written)
    },
    post(draft: CommentDraft) {
      const { parent: parentId, ...written } = draft
      const words = wordsOf(draft)
      return submitCommentOnce(viewerId, words, async () => {
        const idempotencyKey = await keys.keyOf(words)
        return ask<'createComment' | 'createClipComment' | 'createPostComment'>(
          `${commentThreadPath(thread)}/comments`,
          { body: { ...written, parentId, idempotencyKey, asCreator: false }, ifLost: 'sendAgain' },
        )
      })
    },
    /** What was posted is no draft any more. While the phone still has it, its words must stay the same comment. */
    settle: () => saveSecureDraft(draftId, EMPTY_DRAFT).then(keys.end, () => {}),
    /** The writer has emptied the field. */
    beginAnew: keys.end,
  }
}
