import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { useSignIn } from '@/design/navigation/useSignIn'
import { keyboard } from '@/platform/keyboard'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import type { CommentFormStore } from './composer/useCommentForm'
import { useReturnFocus } from './useReturnFocus'

/** Replies to a reply join the same conversation. */
const threadOfReply = ({ id, parentId }: CommunityComment) => parentId ?? id

interface Place {
  form: CommentFormStore
  /** Null until it is known. */
  writable: boolean | null
  find: (id: string | null) => CommunityComment | null
}

/** The ways to the field of a thread. */
export function useWriting({ form, writable, find }: Place) {
  const { viewer, locale } = useVorda()
  const signIn = useSignIn()
  const inputRef = useRef<TextInput>(null)

  useEffect(() => {
    if (!writable) keyboard.dismiss()
    /** Nobody can answer any more. While another order loads, it is not known. */
    if (writable === false) form.change(before => ({ ...before, parent: null }))
  }, [form, writable])

  /** Whose button was pressed, which may be a reply that is answered where it stands. */
  const [answered, setAnswered] = useState<CommunityComment | null>(null)
  function answer(comment: CommunityComment) {
    if (!viewer) return signIn()
    form.change(before => ({ ...before, parent: threadOfReply(comment) }))
    setAnswered(comment)
  }
  /** Somebody without a confirmed address has no field to answer in. */
  const mayAnswer = writable === true && viewer?.emailVerified !== false
  return {
    inputRef,
    wayToField: useReturnFocus(inputRef),
    /** Whom a reply answers. */
    replyName(parent: string | null) {
      const replied = answered && threadOfReply(answered) === parent ? answered : find(parent)
      return replied && commentAuthorName(replied, locale)
    },
    answer: mayAnswer ? answer : undefined,
  }
}
