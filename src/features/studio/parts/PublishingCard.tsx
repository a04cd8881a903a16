import type { ReactNode } from 'react'
import { useVorda } from '@/client/useVorda'
import type { StudioWork } from '@/contract/studioWorks'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { confirmDiscard } from '@/design/forms/confirmDiscard'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioSection } from '@/features/creator/StudioCard'
import { BlockedReason, StudioText } from '@/features/creator/StudioText'
import { useStudioText } from '@/features/creator/useStudioText'
import { WorkProgress } from '@/features/creator/WorkProgress'
import { publishBlockReason, submitBlockReason } from '@/rules/studio/blockReasons'
import { isRated } from '@/rules/studio/contentRatings'
import type { WorkDraft } from '@/rules/studio/workDraft'
import { isApproved } from '@/rules/studio/workStage'
import { useStudio } from '../useStudio'
import { EDITOR_WORDS } from './editorWords'
import type { WorkAction } from './useWorkActions'

interface PublishingCardProps {
  work: StudioWork
  draft: WorkDraft
  busy: boolean
  draftDirty: boolean
  dirty: boolean
  /** True when the creator has chosen something for adults only, but must verify their age first. */
  verificationPending: boolean
  run: (action: WorkAction) => void
  /** The error messages. */
  children: ReactNode
}

/** The buttons that save, submit, publish or pause a work. Blocked steps show the reason. */
export function PublishingCard(props: PublishingCardProps) {
  const { work, draft, busy, draftDirty, dirty, verificationPending, run, children } = props
  const { channel } = useStudio()
  const { locale } = useVorda()
  const say = useStudioText(EDITOR_WORDS)
  const { review, publishedVersion, status } = work
  const isOwner = channel.role === 'OWNER'

  function submitReason() {
    if (verificationPending) return message(locale, 'creatorVerification.pending')
    if (!isRated(draft.metadata.rating)) return message(locale, 'contentRating.help')
    const counts = { episodes: draft.episodes.length, videos: draft.videos.length }
    return submitBlockReason(work, { busy, dirty, ...counts }, locale)
  }
  // The release rights are not loaded here. The `null` for them counts as ready.
  const publishReason = verificationPending
    ? message(locale, 'creatorVerification.pending')
    : publishBlockReason(work, { busy, dirty }, null, locale)
  // A work that was published before needs no new approval, unless changes were requested.
  const publishable =
    isApproved(work) || (publishedVersion !== null && review?.verdict !== 'CHANGES_REQUESTED')

  const renderStep = (action: 'submit' | 'publish', testID: string, reason: string | null) => {
    const label = say(action)
    return (
      <>
        <StudioButton
          variant="primary"
          testID={testID}
          accessibilityLabel={reason ? say('blocked', { action: label, reason }) : label}
          disabled={reason !== null}
          onPress={() => run(action)}
        >
          {label}
        </StudioButton>
        <BlockedReason testID={`${testID}-reason`} reason={reason} />
      </>
    )
  }

  return (
    <StudioSection title={say('publishing')}>
      <WorkProgress bare work={work} />
      {children}
      <StudioButton
        testID="save-work-draft"
        disabled={verificationPending || busy || !draftDirty}
        onPress={() => run('save')}
      >
        {say('save')}
      </StudioButton>
      {renderStep('submit', 'submit-work-review', submitReason())}
      <StudioButton
        variant="quiet"
        disabled={busy}
        onPress={() => void confirmDiscard(dirty, () => run('reload'), locale)}
      >
        {say('reload')}
      </StudioButton>
      {review && review.verdict !== 'AUTO_APPROVED' && (
        <StudioText>
          {metaLine([say(review.verdict === 'APPROVED' ? 'approved' : 'changes'), review.note])}
        </StudioText>
      )}
      {isOwner && publishable && renderStep('publish', 'publish-work', publishReason)}
      {isOwner && status === 'PUBLISHED' && (
        <StudioButton
          variant="danger"
          testID="pause-work"
          disabled={busy || dirty}
          onPress={() => run('pause')}
        >
          {say('pause')}
        </StudioButton>
      )}
      <StudioText muted>{say('liveNote')}</StudioText>
    </StudioSection>
  )
}
