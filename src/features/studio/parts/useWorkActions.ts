import { useRef, useState } from 'react'
import { ask } from '@/client/ask'
import { ClientError, useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { StudioWork } from '@/contract/studioWorks'
import { message } from '@/copy/message'
import { fieldIssuesOf, openIssues, type FieldIssue } from '@/rules/studio/fieldIssues'
import { draftIssues, type WorkDraft } from '@/rules/studio/workDraft'
import { isApproved } from '@/rules/studio/workStage'
import { useStudio } from '../useStudio'
import { EDITOR_WORDS } from './editorWords'
import { saveDraft } from './saveDraft'

export type WorkAction = 'save' | 'submit' | 'publish' | 'pause' | 'reload'

const DONE = {
  save: EDITOR_WORDS.saved,
  submit: EDITOR_WORDS.submitted,
  publish: EDITOR_WORDS.published,
  pause: EDITOR_WORDS.paused,
  reload: EDITOR_WORDS.reloaded,
}

function request(action: Exclude<WorkAction, 'save'>, { id, version }: StudioWork, expectedViewer?: string) {
  const options = { body: { version }, expectedViewer }
  switch (action) {
    case 'submit':
      return ask<'submitDraftWork'>(`/api/beta/works/${id}/submit`, options)
    case 'publish':
      return ask<'publishDraftWork'>(`/api/beta/works/${id}/publish`, options)
    case 'pause':
      return ask<'pauseDraftWork'>(`/api/beta/works/${id}/pause`, { ...options, body: {} })
    case 'reload':
      return ask<'studioWork'>(`/api/beta/works/${id}`, { expectedViewer })
  }
}

/** Nobody knows what became of the call. */
const isUnanswered = (reason: unknown) =>
  !(reason instanceof ClientError) || reason.status === 0 || reason.status >= 500

interface Refused {
  issues: readonly FieldIssue[]
  /** As it was then: what has been changed since is no longer wrong. */
  draft: WorkDraft
  /** Tells one refusal from the next. */
  count: number
}

interface WorkActionsOptions {
  initial: StudioWork
  /** Some choice waits for the creator's proof of age. */
  pending: boolean
  /** Something beside the draft is not saved. */
  productsDirty: boolean
  onReloaded: () => void
  /** Brings what is wrong into sight. */
  onIssues: (issues: readonly FieldIssue[]) => void
}

/** A work's draft while it is edited, and its way to the viewers. */
export function useWorkActions(options: WorkActionsOptions) {
  const { initial, pending, productsDirty, onReloaded, onIssues } = options
  const { channel } = useStudio()
  const { viewer, locale } = useVorda()
  const say = useWords(EDITOR_WORDS)
  const sayDone = useWords(DONE)
  const [work, setWork] = useState(initial)
  const [draft, setDraft] = useState<WorkDraft>(initial.payload)
  const [busy, setBusy] = useState(false)
  const [failure, setFailure] = useState<unknown>(null)
  const [done, setDone] = useState<string | null>(null)
  const [refused, setRefused] = useState<Refused>({ issues: [], draft, count: 0 })
  /** A second tap may come before the first has been drawn. */
  const running = useRef(false)
  const unanswered = useRef<WorkDraft | null>(null)

  const issues = openIssues(refused.issues, refused.draft, draft)
  const setIssues = (found: readonly FieldIssue[]) =>
    setRefused(({ count }) => ({ issues: found, draft, count: count + 1 }))

  const draftDirty = JSON.stringify(draft) !== JSON.stringify(work.payload)
  /** Rentals can be priced once the work is out or its review has passed, and only then count as unsaved. */
  const pricing = work.publishedVersion !== null || isApproved(work)
  const dirty = draftDirty || (pricing && productsDirty)

  function refuse(reason: unknown, found: readonly FieldIssue[]) {
    setFailure(reason)
    setIssues(found)
    if (found.length > 0) onIssues(found)
  }

  /** What stands against the action before anybody is asked. */
  function refusedHere(action: WorkAction): boolean {
    if (pending && action !== 'pause' && action !== 'reload') {
      setFailure(message(locale, 'creatorVerification.pending'))
      return true
    }
    if (action === 'save') {
      const found = draftIssues(draft, locale)
      if (found.length > 0) refuse(null, found)
      return found.length > 0
    }
    if (action === 'reload' || !dirty) return false
    setFailure(say('saveFirst'))
    return true
  }

  function take(answer: StudioWork) {
    setWork(answer)
    setDraft(answer.payload)
    setIssues([])
  }

  const answerTo = (action: WorkAction) =>
    action === 'save'
      ? saveDraft(work, draft, unanswered.current, viewer?.id)
      : request(action, work, viewer?.id)

  async function perform(action: WorkAction) {
    try {
      const answer = await answerTo(action)
      unanswered.current = null
      if (answer.channelId !== channel.id) {
        refuse(say('foreign'), [])
        return
      }
      take(answer)
      if (action === 'reload') onReloaded()
      setDone(sayDone(action))
    } catch (reason) {
      if (action === 'save' && isUnanswered(reason)) unanswered.current = draft
      refuse(reason, fieldIssuesOf(reason, locale))
    }
  }

  async function run(action: WorkAction) {
    if (running.current || refusedHere(action)) return
    running.current = true
    setBusy(true)
    setFailure(null)
    setDone(null)
    setIssues([])
    await perform(action)
    running.current = false
    setBusy(false)
  }

  return {
    work,
    pricing,
    draft,
    setDraft,
    draftDirty,
    dirty,
    busy,
    /** The list of issues says it better. */
    failure: refused.issues.length > 0 ? null : failure,
    done,
    issues,
    refusal: refused.count,
    run,
  }
}
