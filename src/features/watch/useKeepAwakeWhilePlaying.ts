import { useEffect, useId } from 'react'
import { keepAwake } from '@/platform/keepAwake'
import type { VideoPlayer } from '@/platform/video'
import { holdScreenWhilePlaying } from './holdScreenWhilePlaying'

export function useKeepAwakeWhilePlaying(player: VideoPlayer): void {
  const tag = `vorda-playback-${useId()}`
  useEffect(() => holdScreenWhilePlaying(player, keepAwake, tag), [player, tag])
}
