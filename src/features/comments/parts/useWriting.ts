import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { useSignIn } from '@/design/navigation/useSignIn'
import { keyboard } from '@/platform/keyboard'
import type { PendingComment } from './composer/useCommentForm'
import type { Thread } from './useThread'
import { useWayToField } from './useWayToField'

/** The sheet has slid in by then. */
const FOCUS_AFTER_MS = 300

/** Replies to a reply join the same conversation. */
const threadOfReply = ({ id, parentId }: CommunityComment) => parentId ?? id

/** What the viewer writes in a thread. Each new value of `focus` puts the cursor into the field. */
export function useWriting({ writable }: Thread, focus?: unknown) {
  const { viewer } = useVorda()
  const signIn = useSignIn()
  const [replyTo, setReplyTo] = useState<string | null>(null)
  /** Whose button was pressed, which may be a reply that is answered where it stands. */
  const [answered, setAnswered] = useState<CommunityComment | null>(null)
  const [sending, setSending] = useState<PendingComment | null>(null)
  const input = useRef<TextInput>(null)
  const wayToField = useWayToField(input)

  if (!writable && replyTo !== null) setReplyTo(null)
  useEffect(() => {
    if (!writable) keyboard.dismiss()
  }, [writable])

  /** There is a field only once the first page has come. */
  const focusedFor = useRef<unknown>(null)
  useEffect(() => {
    if (focus == null || !writable || focusedFor.current === focus) return
    const timer = setTimeout(() => {
      focusedFor.current = focus
      input.current?.focus()
    }, FOCUS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [focus, writable])

  function answer(comment: CommunityComment) {
    if (!viewer) return signIn()
    setReplyTo(threadOfReply(comment))
    setAnswered(comment)
  }
  /** Somebody without a confirmed address has no field to answer in. */
  const mayAnswer = writable === true && viewer?.emailVerified !== false
  return {
    input,
    wayToField,
    replyTo,
    setReplyTo,
    answered: answered && threadOfReply(answered) === replyTo ? answered : null,
    sending,
    setSending,
    answer: mayAnswer ? answer : undefined,
  }
}

export type WritingHere = ReturnType<typeof useWriting>
