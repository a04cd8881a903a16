import type { Playback, WorkDetail } from '@/contract/works'
import { UnavailableStage } from './UnavailableStage'

interface UnavailableWatchProps {
  playback: Playback
  work: WorkDetail | null
}

/** An episode that can't be watched here, and where it can be. */
export const UnavailableWatch = (props: UnavailableWatchProps) => <UnavailableStage {...props} />
