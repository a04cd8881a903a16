import { askAs } from '@/client/ask'
import { saveSecureDraft } from '@/client/drafts'
import { communityAnchorInput, type CommunityAnchor } from '@/contract/communityInputs'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { recordOf } from '@/rules/recordOf'
import { createCommentIdempotencyKeys } from '../../createCommentIdempotencyKeys'
import { submitCommentOnce } from '../../submitCommentOnce'

export const MAX_COMMENT_LENGTH = 2000

/** The content of the comment field, as it is stored on the phone. */
export interface CommentDraft {
  body: string
  spoiler: boolean
  /** Id of the comment that this one replies to. */
  parent: string | null
  anchor: CommunityAnchor | null
}

export const EMPTY_COMMENT_DRAFT: CommentDraft = { body: '', spoiler: false, parent: null, anchor: null }

/** Returns whether a value is a scene that can be attached to a comment. */
export const validAnchor = (value: unknown): value is CommunityAnchor =>
  communityAnchorInput.safeParse(value).success

/** Returns a copy of the scene, or null when it isn't valid. */
export const parseAnchor = (value: unknown): CommunityAnchor | null =>
  validAnchor(value) ? { ...value } : null

/**
 * Returns the id of the comment to reply to. If the viewer pressed "Reply" while the stored draft was
 * loading, `chosenParent` is that comment and replaces the one in the draft.
 */
const onRestoreParent = (storedParent: unknown, chosenParent: string | null) =>
  chosenParent ?? (typeof storedParent === 'string' ? storedParent : null)

/**
 * Combines the valid parts of a stored draft with what the viewer entered before the draft had loaded. The
 * combined text may be too long. Posting it then fails, and the composer shows the error.
 */
function restoreDraft(storedDraft: unknown, typedDraft: CommentDraft): CommentDraft {
  const { body, spoiler, parent, anchor } = recordOf(storedDraft) ?? {}
  const storedBody = typeof body === 'string' && body.length <= MAX_COMMENT_LENGTH ? body : ''
  return {
    body: [storedBody, typedDraft.body].filter(Boolean).join(' '),
    spoiler: typedDraft.spoiler || spoiler === true,
    parent: onRestoreParent(parent, typedDraft.parent),
    anchor: typedDraft.anchor ?? parseAnchor(anchor),
  }
}

/** Posts a viewer's comments to a thread, each only once even if a response is lost. */
export function createCommentSender(viewerId: string, thread: CommentThreadRef) {
  const ask = askAs(viewerId)
  // Part of the id under which drafts are stored, so another format would lose existing drafts.
  const threadKey = thread.kind === 'CLIP' ? `clip:${thread.id}` : thread.id
  const draftId = `comment:${viewerId}:${threadKey}`
  const keys = createCommentIdempotencyKeys(viewerId, draftId)
  const serialize = ({ body, spoiler, parent, anchor }: CommentDraft) =>
    `comment:${threadKey}:${parent}:${spoiler}:${JSON.stringify(anchor)}:${body}`

  return {
    draftId,
    restore(storedDraft: unknown, typedDraft: CommentDraft) {
      // The stored draft may have been sent already, without what was typed while it loaded.
      keys.remember(serialize(restoreDraft(storedDraft, EMPTY_COMMENT_DRAFT)))
      return restoreDraft(storedDraft, typedDraft)
    },
    post(draft: CommentDraft) {
      const { parent: parentId, ...content } = draft
      const serialized = serialize(draft)
      return submitCommentOnce(viewerId, serialized, async () => {
        const idempotencyKey = await keys.keyOf(serialized)
        // `asCreator` is false even for a channel's team, which writes as the channel only in the studio.
        return ask<'createComment' | 'createClipComment' | 'createPostComment'>(
          `${commentThreadPath(thread)}/comments`,
          { body: { ...content, parentId, idempotencyKey, asCreator: false }, ifLost: 'sendAgain' },
        )
      })
    },
    /**
     * Call it after a comment was posted. Deletes the stored draft, then the idempotency keys. If the draft
     * can't be deleted, the keys stay, so that the restored text isn't posted twice.
     */
    settle: () => saveSecureDraft(draftId, null).then(keys.end, () => {}),
    /**
     * Call when the viewer has emptied the field. If they write the same text again, it is then posted as a
     * new comment.
     */
    deleteKeys: keys.end,
  }
}
