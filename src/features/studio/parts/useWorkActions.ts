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
  /** Increases with each refusal. */
  count: number
}

interface WorkActionsOptions {
  initial: StudioWork
  /** The work as it was last loaded. */
  latest: StudioWork | null
  /** True when the creator has chosen something for adults only, but must verify their age first. */
  pending: boolean
  /** True when prices are unsaved. */
  productsDirty: boolean
  onReloaded: () => void
  /** Called with the errors in the draft, to show the first one. */
  onIssues: (issues: readonly FieldIssue[]) => void
}

/** The state of a work in the editor, and the actions that save, submit, publish or pause it. */
export function useWorkActions(options: WorkActionsOptions) {
  const { initial, latest, pending, productsDirty, onReloaded, onIssues } = options
  const { channel } = useStudio()
  const { locale } = useVorda()
  const ask = useAsk()
  const say = useStudioText(EDITOR_WORDS)
  const sayDone = useStudioText(DONE_MESSAGES)
  const form = useSavedForm(drafts, { name: initial.id, source: initial, follows: false })
  const { source: work, value: draft, unsaved: draftDirty } = form

  /**
   * Passes newly loaded data to the form. Ignores a newer version of the draft, unless its content equals the
   * form's. In that case, the form was saved, but the response was lost.
   */
  const follow = useEffectEvent((read: StudioWork) => {
    const isSaved = read.version > work.version && hasSameContent(read.payload, draft)
    if ((read.version === work.version || isSaved) && !form.busy) form.follow(read)
  })
  useEffect(() => {
    if (latest) follow(latest)
  }, [latest])

  const [done, setDone] = useState<string | null>(null)
  const [refused, setRefused] = useState<RefusedDraft>({ issues: [], draft, count: 0 })

  const issues = withoutEditedIssues(refused.issues, refused.draft, draft)
  const setIssues = (found: readonly FieldIssue[]) =>
    setRefused(({ count }) => ({ issues: found, draft, count: count + 1 }))

  /**
   * True when the work can have prices: once it is published or approved. Before that, unsaved prices don't
   * count.
   */
  const pricing = work.publishedVersion !== null || isApproved(work)
  const dirty = draftDirty || (pricing && productsDirty)

  function refuse(found: readonly FieldIssue[]) {
    setIssues(found)
    if (found.length > 0) onIssues(found)
  }

  /** Returns true, and shows the reason, if the action can't be sent. */
  function refuseIfBlocked(action: WorkAction): boolean {
    if (pending && action !== 'pause' && action !== 'reload') {
      form.refuse(message(locale, 'creatorVerification.pending'))
      return true
    }
    if (action === 'save') {
      const found = draftIssues(draft, locale)
      if (found.length > 0) refuse(found)
      return found.length > 0
    }
    if (action === 'reload' || !dirty) return false
    form.refuse(say('saveFirst'))
    return true
  }

  const sendAction = (action: WorkAction) =>
    action === 'save' ? saveDraft({ ask, work, draft, make: form.make }) : runWorkStep(ask, action, work)

  async function perform(action: WorkAction) {
    setDone(null)
    setIssues([])
    const answer = await sendAction(action).catch((reason: unknown) => {
      refuse(fieldIssuesOf(reason, locale))
      throw reason
    })
    if (answer.channelId !== channel.id) return form.refuse(say('foreign'))
    form.show(answer)
    if (action === 'reload') onReloaded()
    setDone(sayDone(action))
  }

  return {
    work,
    pricing,
    draft,
    change: form.change,
    draftDirty,
    dirty,
    busy: form.busy,
    /** Null when `issues` already explain the failure. */
    failure: refused.issues.length > 0 ? null : form.failure,
    done,
    issues,
    refusal: refused.count,
    run: (action: WorkAction) => {
      if (!form.get().busy && !refuseIfBlocked(action)) void form.run(() => perform(action))
    },
  }
}
