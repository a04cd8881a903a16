import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { useUpdateDialogOpen } from '@/features/support/useUpdateDialogOpen'
import { nextEpisodeState } from '@/rules/watch/nextEpisodeState'
import { watchContentType } from '@/rules/watch/watchContentType'
import { EpisodePlayer, type EpisodePlayerProps } from '../../EpisodePlayer'
import type { EpisodeGrant, useEpisodeGrant } from '../../useEpisodeGrant'

interface PlayingStageProps extends Pick<ReturnType<typeof useEpisodeGrant>, 'suspend' | 'renew'> {
  grant: EpisodeGrant
  work: WorkDetail | null
  /** The episode id from the page's address. */
  id: string
  handleRef: EpisodePlayerProps['handleRef']
  onFirstFrame: () => void
}

/**
 * The player of an episode that the viewer may watch. It is remounted for another episode, viewer or version
 * of the video.
 */
export function PlayingStage({ grant, work, id, suspend, renew, ...rest }: PlayingStageProps) {
  const { viewer, locale } = useVorda()
  const { playback, startup, progress, remember, suspended, handedOverEpisode, paused } = grant
  const updateDialogOpen = useUpdateDialogOpen()
  const mayRent = publicConfig.features.commerce && viewer !== null
  return (
    <EpisodePlayer
      key={JSON.stringify([id, viewer?.id, playback.mediaVersionId])}
      playback={playback}
      startup={startup}
      progressSync={progress}
      authorized={!suspended && !updateDialogOpen}
      workId={work?.work.id}
      contentType={watchContentType(id, work)}
      suspendRef={suspend}
      onPosition={remember}
      onRenew={renew}
      handedOverEpisode={handedOverEpisode}
      paused={paused}
      {...rest}
      {...nextEpisodeState(playback, work, { mayRent, locale })}
    />
  )
}
