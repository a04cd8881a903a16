import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { message } from '@/copy/message'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { safeBlurredArtwork, workArtwork } from '@/rules/catalog/workArtwork'
import type { LockedAction } from '@/rules/watch/lockedAction'
import { stageEpisode } from '@/rules/watch/stageEpisode'
import { NOTICE_ASPECT, useStageHeight } from '../useStageHeight'
import { LockedButton } from './LockedButton'
import { playerNoticeStage } from './playerNoticeStage'

interface LockedStageProps {
  playback: Playback
  work: WorkDetail | null
  action: LockedAction
}

export function LockedStage({ playback, work, action }: LockedStageProps) {
  const { locale } = useVorda()
  const height = useStageHeight(NOTICE_ASPECT)
  const { access } = playback
  const item = stageEpisode(playback, work)
  const forAdults = access.reason === ADULT_VERIFICATION_REASON
  /** The episode's own picture, or else the wide one of its work. */
  const artwork = item?.thumbnailUrl || (work && workArtwork(work.work, true)) || null

  return playerNoticeStage({
    testID: 'locked',
    height,
    picture: forAdults ? safeBlurredArtwork(item?.blurredThumbnailUrl) : artwork,
    icon: forAdults ? 'eyeOff' : 'lock',
    title: message(locale, titleKey(forAdults, action)),
    button: action.kind !== 'none' && (
      <LockedButton
        action={action}
        price={access.priceCoins ?? item?.access.priceCoins}
        owned={(access.accessMode ?? item?.access.accessMode) === 'OWNED'}
      />
    ),
  })
}

function titleKey(forAdults: boolean, { kind }: LockedAction) {
  if (forAdults) return 'adultVerification.playerTitle'
  return kind === 'none' ? 'playerAccess.noPurchaseOption' : 'playerAccess.lockedTitle'
}
