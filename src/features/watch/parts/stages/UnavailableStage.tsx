import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { links } from '@/platform/links'
import { openableLink } from '@/rules/channels/openableLink'
import { stagePicture } from '@/rules/watch/stageEpisode'
import { NOTICE_ASPECT, useStageHeight } from '../useStageHeight'
import { noticeButton, playerNoticeStage } from './playerNoticeStage'

interface UnavailableStageProps {
  playback: Playback
  work: WorkDetail | null
}

export function UnavailableStage({ playback, work }: UnavailableStageProps) {
  const { locale } = useVorda()
  const height = useStageHeight(NOTICE_ASPECT)
  const { access } = playback
  const youtubeUrl = openableLink(playback.youtubeUrl ?? undefined)
  const picture = stagePicture(playback, work)

  if (access.state !== 'YOUTUBE' || !youtubeUrl) {
    return playerNoticeStage({
      testID: 'unavailable',
      height,
      picture,
      icon: 'info',
      title: message(locale, 'playerAccess.unavailableTitle'),
    })
  }
  return playerNoticeStage({
    testID: 'youtube',
    height,
    picture,
    icon: 'yt',
    title: message(locale, 'watch.watchOnYoutube'),
    button: (
      <KButton
        size="m"
        variant="primary"
        testID="open-youtube"
        onPress={() => void links.open(youtubeUrl).catch(() => {})} // does nothing if no app can open the link
        layout={noticeButton}
      >
        {message(locale, 'playerAccess.openYoutube')}
      </KButton>
    ),
  })
}
