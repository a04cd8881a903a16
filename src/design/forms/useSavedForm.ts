import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react'
import { requestScope } from '@/client/api'
import { useSecureDraft } from '@/client/drafts'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { Phrase } from '@/rules/phrase'
import { useToast } from '../toast/useToast'
import { formKey, type Forms } from './createForms'
import { useLeaveGuard } from './useLeaveGuard'

interface FormPlace<Source, Value> {
  /** Tells what the form edits from others of its kind. */
  name: string
  /** What the service has of it. */
  source: Source
  /** False where the page itself tells the form which news of the source it may follow. */
  follows?: boolean
  /** False while the form is closed: it is then kept, and the page may go. */
  open?: boolean
  /** Nothing of it is saved anywhere, as of a letter, and of whatever has no source yet. */
  isNew?: boolean
  /** It stands in a sheet, which begins anew each time: closing it gives up what was written, unasked. */
  inSheet?: boolean
  /**
   * Keeps it on the phone as well, so that its page may go unasked. What was kept comes before whatever has been written
   * until it is read.
   */
  draft?: { id: string; restore: (kept: unknown, written: Value) => Value }
}

/**
 * A form that is saved with a button: its value, what of it is unsaved, the one task that runs, and the question
 * before the page is left. Whoever signs in again finds it as they left it.
 */
export function useSavedForm<Source, Value, Made extends Readonly<{ id: string }>>(
  forms: Forms<Source, Value, Made>,
  { name, source, follows = true, open = true, isNew, inSheet = false, draft }: FormPlace<Source, Value>,
) {
  const { viewer } = useVorda()
  const say = useWords(FORM_WORDS)
  const toast = useToast()
  const [writerId] = useState(viewer?.id)
  const [form] = useState(() => forms.find(formKey(writerId, name), source))
  /** One that has waited may have been saved since, or be about something else now. Other pages may show it as well. */
  const meet = useEffectEvent(() => {
    if (follows && source !== null && source !== form.get().source) form.follow(source)
  })
  useLayoutEffect(() => meet(), [])
  const state = useSyncExternalStore(form.subscribe, form.get)
  const fate = (isNew ?? state.source === null) ? 'isLost' : 'savedStays'
  useLeaveGuard(state.sending || (open && !inSheet && state.unsaved), {
    onDiscard: form.discard,
    fate: state.sending ? 'isOnItsWay' : fate,
    outlivesPage: draft !== undefined,
  })

  /** What has waited in memory is newer than what the phone has, and may have been sent since. */
  const isKnown = useRef(form.isKept())
  const isRestored = useSecureDraft(draft?.id ?? null, state.value, kept => {
    if (!draft || isKnown.current) return
    isKnown.current = true
    form.change(written => draft.restore(kept, written))
  })

  /** A page that goes with its session would seem to take the form along. */
  const leave = useEffectEvent(() => {
    const isSessionOver = requestScope.isOver(writerId)
    if (isSessionOver && form.isKept()) toast({ message: say('kept'), outlivesSession: true })
    if (!isSessionOver && inSheet) form.discard()
  })
  useEffect(() => () => leave(), [])

  return { ...form, ...state, isRestored }
}

export const FORM_WORDS = {
  kept: {
    en: 'Sign in again. What you wrote is still here.',
    ko: '다시 로그인해 주세요. 쓰던 내용은 그대로 있어요.',
    ja: 'もう一度ログインしてください。入力した内容は残っています。',
    'zh-Hant': '請重新登入。你輸入的內容都還在。',
    'zh-Hans': '请重新登录。你输入的内容都还在。',
    pt: 'Entre de novo. O que você escreveu continua aqui.',
    es: 'Vuelve a iniciar sesión. Lo que escribiste sigue aquí.',
  },
} satisfies Record<string, Phrase>
