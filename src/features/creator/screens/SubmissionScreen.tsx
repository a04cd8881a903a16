import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAnswered } from '@/client/load/useAnswered'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { Submission } from '@/contract/submissions'
import { goTo } from '@/design/navigation/goTo'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { InSight } from '@/design/sheet/InSight'
import { theme } from '@/design/theme'
import {
  namesEvidenceByUrl,
  submissionEditable,
  submissionForm,
  submissionStatusLabel,
} from '@/rules/creator/submissionForm'
import { confirmDiscard } from '../confirmDiscard'
import { Feedback } from '../Feedback'
import { Page } from '../Page'
import { sendSubmission, type LostMaking } from '../parts/sendSubmission'
import { SignInButton } from '../parts/SignInButton'
import { EpisodeManifest } from '../parts/submission/EpisodeManifest'
import { SubmissionFiles } from '../parts/submission/SubmissionFiles'
import { WorkFacts } from '../parts/submission/WorkFacts'
import { SUBMISSION_SCREEN_WORDS } from '../parts/submissionScreenWords'
import { StudioButton } from '../StudioButton'
import { StudioSection } from '../StudioCard'
import { StudioCopy } from '../StudioCopy'
import { useFieldIssues } from '../useFieldIssues'
import { useLeaveGuard } from '../useLeaveGuard'

const LIST = '/api/submissions'

/** Where a work is handed in to the people who decide on it. */
export function SubmissionScreen() {
  const say = useWords(SUBMISSION_SCREEN_WORDS)
  const { viewer, ready } = useVorda()
  const list = useRead<'submissions'>(viewer && LIST, viewer?.id)
  const answered = useAnswered([list], ready ? (viewer?.id ?? '') : undefined)
  return (
    <Page testID={viewer ? 'supplier-submission-screen' : undefined} title={say('title')}>
      {!answered && <LoadingSpinner />}
      {answered && (viewer ? <Workspace key={viewer.id} viewerId={viewer.id} /> : <SignInButton />)}
    </Page>
  )
}

function Workspace({ viewerId }: { viewerId: string }) {
  const say = useWords(SUBMISSION_SCREEN_WORDS)
  const { locale } = useVorda()
  const list = useRead<'submissions'>(LIST, viewerId)
  const { data, reload } = list
  const [open, setOpen] = useState<Submission | null>(null)
  /** How often one was opened from the list, which may be longer than the screen. */
  const [openings, setOpenings] = useState(0)
  const [form, setForm] = useState(() => submissionForm(null))
  const [saved, setSaved] = useState(() => JSON.stringify(form))
  const [busy, setBusy] = useState(false)
  /** A second tap may come before the first has been drawn. */
  const sending = useRef(false)
  const [error, setError] = useState<unknown>(null)
  const [message, setMessage] = useState<string | null>(null)
  /** The attempts to make the new draft that were not answered. */
  const lost = useRef<LostMaking>({ before: [], titles: [] })

  /** The list brings the reviewers' answer and the files; the form stays the creator's. */
  const [read, setRead] = useState(data)
  if (data !== read) {
    setRead(data)
    const current = data?.find(({ id }) => id === open?.id)
    if (current) setOpen(current)
  }

  const unsaved = JSON.stringify(form) !== saved
  const editable = submissionEditable(open)
  const closed = !editable || busy
  useLeaveGuard(unsaved || busy)
  const issueOf = useFieldIssues(busy ? null : error, form)

  function show(submission: Submission | null) {
    const next = submissionForm(submission)
    setOpen(submission)
    setForm(next)
    setSaved(JSON.stringify(next))
    lost.current = { before: [], titles: [] }
  }

  const change = (submission: Submission | null) =>
    void confirmDiscard(
      unsaved,
      () => {
        show(submission)
        setOpenings(openings + 1)
        setError(null)
        setMessage(null)
      },
      locale,
    )

  async function save(mode: 'save' | 'submit') {
    if (closed || sending.current) return
    if (namesEvidenceByUrl(form)) return setError(say('evidenceIsNoUrl'))
    sending.current = true
    setBusy(true)
    setError(null)
    /** The same words again are news only after they were gone. */
    setMessage(null)
    const sent = { mode, open, form, expectedViewer: viewerId, known: data, lost: lost.current }
    const failure = await sendSubmission(sent).then(
      async answer => {
        show(answer)
        setMessage(mode === 'submit' ? say('submitted') : say('draftSaved'))
        await reload()
        return null
      },
      (reason: unknown) => ({ reason }),
    )
    if (failure) setError(failure.reason)
    sending.current = false
    setBusy(false)
  }

  const savedState = unsaved ? say('unsavedChanges') : say('saved')

  const state = (
    <View style={styles.state}>
      <StudioCopy testID="submission-status">
        {`${open ? submissionStatusLabel(open.status, locale) : say('newDraft')} · ${savedState}`}
      </StudioCopy>
      {open && (
        <StudioSection title={say('staffFeedback')}>
          <StudioCopy>{open.reviewNotes || say('noNotes')}</StudioCopy>
        </StudioSection>
      )}
    </View>
  )

  return (
    <>
      <StudioCopy>{say('about')}</StudioCopy>
      <StudioButton onPress={() => goTo('/creator-center')}>{say('creatorCenter')}</StudioButton>
      <Feedback error={list.error} message={message} />
      <StudioButton disabled={busy || list.loading} onPress={() => void reload()}>
        {say('refresh')}
      </StudioButton>
      {data?.map(submission => (
        <StudioButton
          key={submission.id}
          testID={`submission-${submission.id}`}
          disabled={busy}
          onPress={() => change(submission)}
        >
          {`${submission.title || say('untitled')} · ${submissionStatusLabel(submission.status, locale)}`}
        </StudioButton>
      ))}
      <StudioButton disabled={busy} onPress={() => change(null)}>
        {say('newSubmission')}
      </StudioButton>
      {openings > 0 ? <InSight key={openings}>{state}</InSight> : state}
      <WorkFacts
        form={form}
        onChange={news => setForm({ ...form, ...news })}
        disabled={closed}
        issueOf={issueOf}
      />
      <EpisodeManifest
        episodes={form.episodeManifest}
        assets={open?.assets ?? []}
        onChange={episodeManifest => setForm({ ...form, episodeManifest })}
        disabled={closed}
        issueOf={issueOf}
      />
      <StudioCopy muted>{say('evidenceNote')}</StudioCopy>
      {/* Beside the buttons: the top of the page is far away from here. */}
      <Feedback error={error} busy={busy} />
      <StudioButton
        variant="primary"
        testID="save-submission"
        disabled={closed}
        onPress={() => void save('save')}
      >
        {say('saveDraft')}
      </StudioButton>
      <StudioButton
        testID="submit-intake-review"
        disabled={closed || !open || unsaved}
        onPress={() => void save('submit')}
      >
        {say('submitReview')}
      </StudioButton>
      {!editable && <StudioCopy muted>{say('readOnly')}</StudioCopy>}
      {open ? (
        <SubmissionFiles submission={open} refresh={reload} disabled={closed} />
      ) : (
        <StudioCopy muted>{say('saveFirst')}</StudioCopy>
      )}
    </>
  )
}

const styles = StyleSheet.create({ state: { gap: theme.space[20] } })
