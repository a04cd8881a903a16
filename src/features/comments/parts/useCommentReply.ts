import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { useOpenSignIn } from '@/design/navigation/useOpenSignIn'
import { keyboard } from '@/platform/keyboard'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import type { CommentFormStore } from './composer/useCommentForm'
import { useCommentFieldFocus } from './useCommentFieldFocus'

/**
 * Returns the id of the top-level comment of a conversation. All replies belong to that comment, even replies
 * to replies.
 */
const topCommentId = ({ id, parentId }: CommunityComment) => parentId ?? id

interface ReplyOptions {
  form: CommentFormStore
  /** False when commenting requires a purchase. Null until the first page has loaded. */
  writable: boolean | null
  findComment: (id: string | null) => CommunityComment | null
}

/** Connects the "Reply" buttons of a thread with its comment field. */
export function useCommentReply({ form, writable, findComment }: ReplyOptions) {
  const { viewer, locale } = useVorda()
  const signIn = useOpenSignIn()
  const inputRef = useRef<TextInput>(null)

  useEffect(() => {
    // While `writable` is null or false, there is no comment field.
    if (!writable) keyboard.dismiss()
    // Cancels a reply when the thread is locked. Null only means that another sort order is loading, so the
    // reply stays.
    if (writable === false) form.change(before => ({ ...before, parent: null }))
  }, [form, writable])

  // The comment whose "Reply" button was pressed. It may itself be a reply.
  const [repliedComment, setRepliedComment] = useState<CommunityComment | null>(null)
  function startReply(comment: CommunityComment) {
    if (!viewer) return signIn()
    form.change(before => ({ ...before, parent: topCommentId(comment) }))
    setRepliedComment(comment)
  }
  // Viewers with an unverified email see no comment field, so they can't reply.
  const mayReply = writable === true && viewer?.emailVerified !== false
  const commentField = useCommentFieldFocus(inputRef)
  return {
    inputRef,
    commentField,
    /**
     * Returns the name of the author whose comment the viewer replies to. After the list was closed and
     * opened again, this is the author of `parent`, because `repliedComment` is lost.
     */
    replyName(parent: string | null) {
      const comment =
        repliedComment && topCommentId(repliedComment) === parent ? repliedComment : findComment(parent)
      return comment && commentAuthorName(comment, locale)
    },
    startReply: mayReply ? startReply : undefined,
  }
}
