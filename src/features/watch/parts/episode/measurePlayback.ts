import { mmp, mmpPlayback, type ObservedVideo } from '@/features/attribution/mmp'
import { appActivity } from '@/platform/appActivity'
import type { EpisodeController } from './createEpisodeController'

/**
 * Reports playback to the advertising measurement service while tracking is allowed. Returns the function
 * that stops the reports.
 */
export function measurePlayback(
  episode: EpisodeController,
  video: ObservedVideo,
  grantedDuration: number,
): () => void {
  const { player } = episode
  const observer = mmpPlayback(video)

  function sample({ ended = false, seeking = false } = {}) {
    const canTrack = mmp.canTrack('playback_started')
    episode.setFrequentUpdates('measurement', canTrack)
    if (!canTrack) {
      observer.reset()
      return
    }
    observer.update({
      positionSeconds: player.currentTime,
      durationSeconds: player.duration > 0 ? player.duration : grantedDuration,
      playing: player.playing,
      playbackRate: player.playbackRate,
      visible: appActivity.isActive(),
      focused: episode.isActive(),
      buffering: player.status === 'loading',
      ended,
      seeking,
    })
  }

  sample()
  const subscriptions = [
    player.addListener('timeUpdate', () => sample()),
    player.addListener('playingChange', () => sample()),
    player.addListener('statusChange', () => sample()),
    player.addListener('playToEnd', () => sample({ ended: true })),
  ]
  const stops = [appActivity.onChange(() => sample()), episode.onJump(() => sample({ seeking: true }))]
  return () => {
    subscriptions.forEach(subscription => subscription.remove())
    stops.forEach(stop => stop())
    observer.reset()
    episode.setFrequentUpdates('measurement', false)
  }
}
