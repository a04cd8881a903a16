import { useEffect, useState, useSyncExternalStore } from 'react'
import type { UiLocale } from '@/copy/locales'
import type { VideoPlayer } from '@/platform/video'
import { audioChoices, currentAudioChoice, type AudioChoice } from '@/rules/watch/audioChoices'

type Track = VideoPlayer['availableAudioTracks'][number]

const setRate = (player: VideoPlayer, rate: number) => void (player.playbackRate = rate)
const setTrack = (player: VideoPlayer, { track }: AudioChoice<Track>) => void (player.audioTrack = track)

function usePlaybackRate(player: VideoPlayer): number {
  const subscribe = (listener: () => void) => {
    const subscription = player.addListener('playbackRateChange', listener)
    return () => subscription.remove()
  }
  return useSyncExternalStore(subscribe, () => player.playbackRate)
}

function useAudioTracks(player: VideoPlayer) {
  const [tracks, setTracks] = useState(() => player.availableAudioTracks)
  const [currentTrack, setCurrentTrack] = useState(() => player.audioTrack)
  useEffect(() => {
    const subscriptions = [
      player.addListener('availableAudioTracksChange', event => setTracks(event.availableAudioTracks)),
      player.addListener('audioTrackChange', event => setCurrentTrack(event.audioTrack)),
    ]
    return () => subscriptions.forEach(subscription => subscription.remove())
  }, [player])
  return { tracks, currentTrack }
}

/**
 * Speed and audio track of a player, for the settings sheet. The viewer's changes are ignored while
 * `isAllowed` returns false.
 */
export function usePlayerSettings(player: VideoPlayer, locale: UiLocale, isAllowed: () => boolean) {
  const rate = usePlaybackRate(player)
  const { tracks, currentTrack } = useAudioTracks(player)
  const choices = audioChoices(tracks, locale)
  return {
    speed: {
      value: rate,
      change(next: number) {
        if (isAllowed()) setRate(player, next)
      },
    },
    audio: {
      value: currentAudioChoice(choices, currentTrack)?.value ?? null,
      tracks: choices,
      change(value: string) {
        const choice = choices.find(one => one.value === value)
        if (choice && isAllowed()) setTrack(player, choice)
      },
    },
  }
}
