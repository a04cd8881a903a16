import { useEffect, useEffectEvent, useState } from 'react'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { StudioWork } from '@/contract/studioWorks'
import { message } from '@/copy/message'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { useStudioText } from '@/features/creator/useStudioText'
import { fieldIssuesOf, withoutEditedIssues, type FieldIssue } from '@/rules/studio/fieldIssues'
import { draftIssues, hasSameContent, type WorkDraft } from '@/rules/studio/workDraft'
import { isApproved } from '@/rules/studio/workStage'
import { useStudio } from '../useStudio'
import { EDITOR_WORDS } from './editorWords'
import { saveDraft, runWorkStep, type DraftVersion } from './workRequests'

export type WorkAction = 'save' | 'submit' | 'publish' | 'pause' | 'reload'

const DONE_MESSAGES = {
  save: EDITOR_WORDS.saved,
  submit: EDITOR_WORDS.submitted,
  publish: EDITOR_WORDS.published,
  pause: EDITOR_WORDS.paused,
  reload: EDITOR_WORDS.reloaded,
}

const drafts = createFormStore<StudioWork, WorkDraft, DraftVersion>(work => work.payload)

interface RefusedDraft {
  issues: readonly FieldIssue[]
  /** The refused draft. Issues disappear from fields that have changed since. */
  draft: WorkDraft
  /** Increases each time `issues` is set. */
  count: number
}

interface WorkActionsOptions {
  initial: StudioWork
  /** The work as it was last loaded. */
  latest: StudioWork | null
  /** True when the creator has chosen something for adults only, but must verify their age first. */
  verificationPending: boolean
  /** True when prices are unsaved. */
  productsDirty: boolean
  onReloaded: () => void
  /** Called with the errors in the draft, to show the first one. */
  onIssues: (issues: readonly FieldIssue[]) => void
}

/** The state of a work in the editor, and the actions that save, submit, publish or pause it. */
export function useWorkActions(options: WorkActionsOptions) {
  const { initial, latest, verificationPending, productsDirty, onReloaded, onIssues } = options
  const { channel } = useStudio()
  const { locale } = useVorda()
  const ask = useAsk()
  const say = useStudioText(EDITOR_WORDS)
  const sayDone = useStudioText(DONE_MESSAGES)
  const form = useSavedForm(drafts, { name: initial.id, source: initial, follows: false })
  const { source: work, value: draft, unsaved: draftDirty } = form

  // Passes newly loaded data to the form. Ignores a newer version of the draft, unless its content equals the
  // form's. In that case, the form was saved, but the response was lost.
  const follow = useEffectEvent((loadedWork: StudioWork) => {
    const isSaved = loadedWork.version > work.version && hasSameContent(loadedWork.payload, draft)
    if ((loadedWork.version === work.version || isSaved) && !form.busy) form.follow(loadedWork)
  })
  useEffect(() => {
    if (latest) follow(latest)
  }, [latest])

  const [doneMessage, setDoneMessage] = useState<string | null>(null)
  const [refusedDraft, setRefusedDraft] = useState<RefusedDraft>({ issues: [], draft, count: 0 })

  const issues = withoutEditedIssues(refusedDraft.issues, refusedDraft.draft, draft)
  const setIssues = (newIssues: readonly FieldIssue[]) =>
    setRefusedDraft(({ count }) => ({ issues: newIssues, draft, count: count + 1 }))

  // True when the work can have prices: once it is published or approved. Before that, unsaved prices don't
  // count.
  const canHavePrices = work.publishedVersion !== null || isApproved(work)
  const dirty = draftDirty || (canHavePrices && productsDirty)

  function showIssues(newIssues: readonly FieldIssue[]) {
    setIssues(newIssues)
    if (newIssues.length > 0) onIssues(newIssues)
  }

  /**
   * Returns true, and shows the reason, if the action can't be sent. Usually the reason is an error in the
   * draft: in the other cases, `PublishingCard` disables the button.
   */
  function refuseIfBlocked(action: WorkAction): boolean {
    if (verificationPending && action !== 'pause' && action !== 'reload') {
      form.refuse(message(locale, 'creatorVerification.pending'))
      return true
    }
    if (action === 'save') {
      const newIssues = draftIssues(draft, locale)
      if (newIssues.length > 0) showIssues(newIssues)
      return newIssues.length > 0
    }
    if (action === 'reload' || !dirty) return false
    form.refuse(say('saveFirst'))
    return true
  }

  const sendAction = (action: WorkAction) =>
    action === 'save'
      ? saveDraft({ ask, work, draft, sendOnce: form.sendOnce })
      : runWorkStep(ask, action, work)

  async function perform(action: WorkAction) {
    setDoneMessage(null)
    setIssues([])
    const savedWork = await sendAction(action).catch((reason: unknown) => {
      showIssues(fieldIssuesOf(reason, locale))
      throw reason // `form.run` stores it as the failure
    })
    // Like `WorkEditorScreen`, the editor accepts no work of another channel.
    if (savedWork.channelId !== channel.id) return form.refuse(say('foreign'))
    form.show(savedWork)
    if (action === 'reload') onReloaded()
    setDoneMessage(sayDone(action))
  }

  return {
    work,
    canHavePrices,
    draft,
    change: form.change,
    draftDirty,
    dirty,
    busy: form.busy,
    /**
     * Null when `issues` explained the last failure, even after all their fields were edited. Otherwise the
     * failure would appear then.
     */
    failure: refusedDraft.issues.length > 0 ? null : form.failure,
    doneMessage,
    issues,
    /** A React key that changes with the issues, so that their summary scrolls into view again. */
    issuesKey: refusedDraft.count,
    run: (action: WorkAction) => {
      // `form.run` ignores a press while busy, but `refuseIfBlocked` would already have shown an error.
      if (!form.get().busy && !refuseIfBlocked(action)) void form.run(() => perform(action))
    },
  }
}
