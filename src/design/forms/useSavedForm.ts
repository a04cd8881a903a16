import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react'
import { sessionRequestScope } from '@/client/api'
import { useSecureDraft } from '@/client/drafts'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { Phrase } from '@/rules/phrase'
import { useToast } from '../toast/useToast'
import { formKey, type FormStore } from './createFormStore'
import { useLeaveGuard } from './useLeaveGuard'

interface SavedFormOptions<Source, Value> {
  /** Identifies the form among others of its kind. */
  name: string
  /** Saved data from the service that the form edits, or null for a new item. */
  source: Source
  /** False to leave all updates to newer versions of `source` to the page, which calls `follow`. */
  follows?: boolean
  /** False while the form is closed. Its input is kept, and leaving the page does not ask. */
  open?: boolean
  /**
   * True when the input has never been saved, so that leaving the page would lose all of it. By default true
   * without a `source`.
   */
  isNew?: boolean
  /** True to discard unsaved input without asking when the form closes, for example with its sheet. */
  discardsOnClose?: boolean
  /**
   * Also stores the input on the phone, so leaving the page does not ask. `restore` combines the stored draft
   * with what was typed before the draft had loaded.
   */
  draft?: { id: string; restore: (storedDraft: unknown, typedValue: Value) => Value }
}

/**
 * Manages a form with a save button: its value, its unsaved changes, the running task, and the question
 * before leaving. If the session ends, unsaved input is kept until the viewer signs in again.
 */
export function useSavedForm<Source, Value, Made extends Readonly<{ id: string }>>(
  forms: FormStore<Source, Value, Made>,
  {
    name,
    source,
    follows = true,
    open = true,
    isNew,
    discardsOnClose = false,
    draft,
  }: SavedFormOptions<Source, Value>,
) {
  const { viewer } = useVorda()
  const say = useWords(FORM_WORDS)
  const toast = useToast()
  const [writerId] = useState(viewer?.id)
  const [form] = useState(() => forms.find(formKey(writerId, name), source))
  // Updates the form to `source` after the first render, because a form that was kept in memory may contain
  // older data. This needs an effect, as React forbids updating other components during a render.
  const followSource = useEffectEvent(() => {
    if (follows && source !== null && source !== form.get().source) form.follow(source)
  })
  useLayoutEffect(() => followSource(), [])
  const state = useSyncExternalStore(form.subscribe, form.get)
  const wasNeverSaved = isNew ?? state.source === null
  const idleOutcome = wasNeverSaved ? 'isLost' : 'savedStays'
  const asksAboutInput = open && !discardsOnClose && state.unsaved
  useLeaveGuard(state.sending || asksAboutInput, {
    onDiscard: form.discard,
    outcome: state.sending ? 'isOnItsWay' : idleOutcome,
    outlivesPage: draft !== undefined,
  })

  // True when the draft on the phone must not be restored: the form has newer input in memory, or the draft
  // was restored already. Read at the first render, because by the time the draft has loaded, its text may
  // have been sent.
  const ignoresDraft = useRef(form.isKept())
  // An untouched form stores no draft. The phone keeps a limited number of drafts, so it would replace a text
  // that the viewer has written.
  const unsavedValue = state.unsaved ? state.value : null
  const isRestored = useSecureDraft(draft?.id ?? null, unsavedValue, storedDraft => {
    if (!draft || ignoresDraft.current) return
    ignoresDraft.current = true
    form.change(typedValue => draft.restore(storedDraft, typedValue))
  })

  // Runs when the component with the form unmounts. If the session has ended, the input is kept, and a toast
  // says so. Otherwise, `discardsOnClose` discards it.
  const onUnmount = useEffectEvent(() => {
    const isSessionOver = sessionRequestScope.isOver(writerId)
    if (isSessionOver && form.isKept()) toast({ message: say('kept'), outlivesSession: true })
    if (!isSessionOver && discardsOnClose) form.discard()
  })
  useEffect(() => () => onUnmount(), [])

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
