import type { Playback, WorkDetail } from '@/contract/works'
import { UnavailableStage } from './UnavailableStage'

interface UnavailableWatchProps {
  playback: Playback
  work: WorkDetail | null
}

/** Shown for an episode that cannot be watched in the app, with a link if it is on YouTube. */
export const UnavailableWatch = (props: UnavailableWatchProps) => <UnavailableStage {...props} />
