import { usePathname } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { goTo } from '@/design/navigation/goTo'
import { keyboard } from '@/platform/keyboard'
import type { PendingComment } from '../CommentComposer'
import type { Thread } from './useThread'
import { useWayToField } from './useWayToField'

/** The sheet has slid in by then. */
const FOCUS_AFTER_MS = 300

/** What the viewer writes in a thread. Each new value of `focus` puts the cursor into the field. */
export function useWriting({ writable }: Thread, focus?: unknown) {
  const { viewer } = useVorda()
  const path = usePathname()
  const [replyTo, setReplyTo] = useState<string | null>(null)
  const [sending, setSending] = useState<PendingComment | null>(null)
  const input = useRef<TextInput>(null)
  const wayToField = useWayToField(input)

  if (!writable && replyTo !== null) setReplyTo(null)
  /** The composer that would have told of the end is gone. */
  if (!writable && sending) setSending(null)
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

  function answer(id: string) {
    if (viewer) setReplyTo(id)
    else goTo(`/sign-in?returnTo=${encodeURIComponent(path)}`)
  }
  /** Somebody without a confirmed address has no field to answer in. */
  const mayAnswer = writable === true && viewer?.emailVerified !== false
  return {
    input,
    wayToField,
    replyTo,
    setReplyTo,
    sending,
    setSending,
    answer: mayAnswer ? answer : undefined,
  }
}

export type WritingHere = ReturnType<typeof useWriting>
