import type { Playback, WorkDetail } from '@/contract/works'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { UnavailableStage } from './UnavailableStage'

interface UnavailableWatchProps {
  playback: Playback
  work: WorkDetail | null
}

export const UnavailableWatch = ({ playback, work }: UnavailableWatchProps) => (
  <>
    <UnavailableStage playback={playback} work={work} />
    <WatchInfo playback={playback} detail={work} />
  </>
)
