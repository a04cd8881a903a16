import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { useSignIn } from '@/design/navigation/useSignIn'
import { keyboard } from '@/platform/keyboard'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import type { CommentOnItsWay } from './composer/useCommentForm'
import { useWayToField } from './InThread'

/** The sheet has slid in by then. */
const FOCUS_AFTER_MS = 300

/** Replies to a reply join the same conversation. */
const threadOfReply = ({ id, parentId }: CommunityComment) => parentId ?? id

interface Place {
  form: CommentOnItsWay
  /** Null until it is known. */
  writable: boolean | null
  find: (id: string | null) => CommunityComment | null
  /** Each new value puts the cursor into the field. */
  focus: unknown
}

/** The ways to the field of a thread. */
export function useWriting({ form, writable, find, focus }: Place) {
  const { viewer, locale } = useVorda()
  const signIn = useSignIn()
  const inputRef = useRef<TextInput>(null)

  useEffect(() => {
    if (!writable) keyboard.dismiss()
  }, [writable])

  /** There is a field only once the first page has come. */
  const focusedFor = useRef<unknown>(null)
  useEffect(() => {
    if (focus == null || !writable || focusedFor.current === focus) return
    const timer = setTimeout(() => {
      focusedFor.current = focus
      inputRef.current?.focus()
    }, FOCUS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [focus, writable])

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
    wayToField: useWayToField(inputRef),
    /** Whom a reply answers. */
    replyName(parent: string | null) {
      const replied = answered && threadOfReply(answered) === parent ? answered : find(parent)
      return replied && commentAuthorName(replied, locale)
    },
    answer: mayAnswer ? answer : undefined,
  }
}
