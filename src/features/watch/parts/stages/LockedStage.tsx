import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { message } from '@/copy/message'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { safeBlurredArtwork } from '@/rules/catalog/workArtwork'
import type { LockedAction } from '@/rules/watch/lockedAction'
import { stageEpisode, stagePicture } from '@/rules/watch/stageEpisode'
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

  return playerNoticeStage({
    testID: 'locked',
    height,
    picture: forAdults ? safeBlurredArtwork(item?.blurredThumbnailUrl) : stagePicture(playback, work),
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
