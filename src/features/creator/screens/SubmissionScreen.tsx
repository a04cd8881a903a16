import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { LONG_REQUESTS_TIMEOUT_MS, useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Submission } from '@/contract/submissions'
import { message as catalogMessage } from '@/copy/message'
import { confirmDiscard } from '@/design/forms/confirmDiscard'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { goTo } from '@/design/navigation/goTo'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { useOnRefocus } from '@/design/screen/useOnRefocus'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { theme } from '@/design/theme'
import { dialogs } from '@/platform/dialogs'
import {
  hasEvidenceLink,
  isSubmissionEditable,
  initialSubmissionForm,
  submissionStatusLabel,
  type SubmissionForm,
} from '@/rules/creator/initialSubmissionForm'
import { Feedback } from '../Feedback'
import { Page } from '../Page'
import { saveSubmission, submitForReview } from '../parts/submissionRequests'
import { EpisodeManifestForm } from '../parts/submission/EpisodeManifestForm'
import { SubmissionFiles } from '../parts/submission/SubmissionFiles'
import { WorkFactsForm } from '../parts/submission/WorkFactsForm'
import { SUBMISSION_SCREEN_WORDS } from '../parts/submissionScreenWords'
import { useFieldIssues } from '../parts/useFieldIssues'
import { SignInButton } from '../SignInButton'
import { StudioButton } from '../StudioButton'
import { StudioSection } from '../StudioCard'
import { BlockedReason, StudioText } from '../StudioText'
import { useStudioText } from '../useStudioText'

const SUBMISSIONS_PATH = '/api/submissions'

const forms = createFormStore<Submission | null, SubmissionForm, Submission>(initialSubmissionForm)

/** Lets creators submit a work for review, and shows the status of earlier submissions. */
export function SubmissionScreen() {
  const say = useStudioText(SUBMISSION_SCREEN_WORDS)
  const { viewer, ready } = useVorda()
  const list = useRead<'submissions'>(viewer && SUBMISSIONS_PATH)
  // Undefined until the session has loaded, so that the page waits for the session too.
  const listSubject = ready ? (viewer?.id ?? 'guest') : undefined
  // The form is shown only after the list above it has loaded. Otherwise the list would push the form down.
  const listSettled = useRequestsSettled([list], listSubject, LONG_REQUESTS_TIMEOUT_MS)
  return (
    <Page testID={viewer ? 'supplier-submission-screen' : undefined} title={say('title')}>
      {!listSettled && <LoadingSpinner />}
      {listSettled && (viewer ? <Workspace key={viewer.id} /> : <SignInButton />)}
    </Page>
  )
}

function Workspace() {
  const say = useStudioText(SUBMISSION_SCREEN_WORDS)
  const { locale } = useVorda()
  const ask = useAsk()
  const list = useRead<'submissions'>(SUBMISSIONS_PATH)
  const { data, reload } = list
  const form = useSavedForm(forms, { name: 'submission', source: null })
  // With `form.change` instead of `change`, React Compiler would create a new `onEdit` at each render, because
  // `form` is always a new object.
  const { source: openSubmission, value, unsaved, busy, failure, change } = form
  // Rises when the viewer opens a submission or starts a new one. The page then scrolls down to the form.
  const [openedCount, setOpenedCount] = useState(0)
  const [message, setMessage] = useState<string | null>(null)
  const [uploading, setUploading] = useState(false)
  const [isFileWaiting, setIsFileWaiting] = useState(false)

  // Updates the open submission from the list, which may have new review notes, files or edits from another
  // device.
  const follow = useEffectEvent((submissions: readonly Submission[]) => {
    const loadedSubmission = submissions.find(({ id }) => id === openSubmission?.id)
    if (loadedSubmission) form.follow(loadedSubmission)
  })
  useEffect(() => {
    if (data) follow(data)
  }, [data])
  // The viewer may have edited a submission on another device.
  useOnRefocus(() => void reload())

  const editable = isSubmissionEditable(openSubmission)
  const locked = !editable || busy
  const issueOf = useFieldIssues(failure, value)

  const showSubmission = (submission: Submission | null) =>
    void confirmDiscard(
      unsaved || uploading,
      () => {
        form.show(submission)
        setOpenedCount(openedCount + 1)
        setMessage(null)
      },
      locale,
    )

  async function save() {
    form.show(await saveSubmission({ ask, existing: openSubmission, form: value, sendOnce: form.sendOnce }))
    setMessage(say('draftSaved'))
  }

  async function submit() {
    if (!openSubmission) return // the button is disabled then
    form.show(await submitForReview(ask, openSubmission))
    setMessage(say('submitted'))
  }

  function run(task: () => Promise<void>) {
    if (hasEvidenceLink(value)) return form.refuse(say('noUrls'))
    // Clears the message first, because a toast appears only when the message changes.
    setMessage(null)
    void form.run(() => task().then(reload))
  }

  // Asks first if a chosen file was not uploaded, because a work accepts no files during its review.
  async function confirmSubmit() {
    if (isFileWaiting) {
      const pressedIndex = await dialogs.ask(say('submitWithoutFile'), say('onlyUploadedFiles'), [
        { label: catalogMessage(locale, 'common.cancel'), role: 'cancel' },
        { label: say('submitReview') },
      ])
      if (pressedIndex !== 1) return
    }
    run(submit)
  }

  const savedState = unsaved ? say('unsavedChanges') : say('saved')

  const statusSection = (
    <View style={styles.state}>
      <StudioText testID="submission-status">
        {`${openSubmission ? submissionStatusLabel(openSubmission.status, locale) : say('newDraft')} · ${savedState}`}
      </StudioText>
      {openSubmission && (
        <StudioSection title={say('staffFeedback')}>
          <StudioText>{openSubmission.reviewNotes || say('noNotes')}</StudioText>
        </StudioSection>
      )}
    </View>
  )

  return (
    <>
      <StudioText>{say('about')}</StudioText>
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
          // The open submission may be newer than the one in the list, if the list could not be reloaded.
          onPress={() => showSubmission(submission.id === openSubmission?.id ? openSubmission : submission)}
        >
          {`${submission.title || say('untitled')} · ${submissionStatusLabel(submission.status, locale)}`}
        </StudioButton>
      ))}
      <StudioButton disabled={busy} onPress={() => showSubmission(null)}>
        {say('newSubmission')}
      </StudioButton>
      {openedCount > 0 ? <ScrollIntoView key={openedCount}>{statusSection}</ScrollIntoView> : statusSection}
      <WorkFactsForm
        form={value}
        onChange={changes => form.change(before => ({ ...before, ...changes }))}
        disabled={locked}
        issueOf={issueOf}
      />
      <EpisodeManifestForm
        episodes={value.episodeManifest}
        assets={openSubmission?.assets ?? []}
        onEdit={edit => change(before => ({ ...before, episodeManifest: edit(before.episodeManifest) }))}
        disabled={locked}
        issueOf={issueOf}
      />
      <StudioText muted>{say('evidenceNote')}</StudioText>
      {/* Errors appear beside the buttons, because the top of the page is far away. */}
      <Feedback error={failure} busy={busy} />
      <StudioButton variant="primary" testID="save-submission" disabled={locked} onPress={() => run(save)}>
        {say('saveDraft')}
      </StudioButton>
      <StudioButton
        testID="submit-intake-review"
        disabled={locked || !openSubmission || unsaved || uploading}
        onPress={() => void confirmSubmit()}
      >
        {say('submitReview')}
      </StudioButton>
      <BlockedReason reason={uploading ? say('fileFirst') : null} />
      {!editable && <StudioText muted>{say('readOnly')}</StudioText>}
      {openSubmission ? (
        <SubmissionFiles
          submission={openSubmission}
          refresh={reload}
          disabled={locked}
          uploading={uploading}
          onUploadingChange={setUploading}
          onWaitingChange={setIsFileWaiting}
        />
      ) : (
        <StudioText muted>{say('saveFirst')}</StudioText>
      )}
    </>
  )
}

const styles = StyleSheet.create({ state: { gap: theme.space[20] } })
