import type { WorkDetail } from '@/contract/works'
import { stageEpisode } from '@/rules/watch/stageEpisode'
import { ScheduledStage } from './ScheduledStage'

interface ScheduledWatchProps {
  work: WorkDetail | null
  /** The series is still to be read. */
  awaited: boolean
  /** The episode that the screen is open for. */
  id: string
}

export const ScheduledWatch = ({ work, awaited, id }: ScheduledWatchProps) => (
  <ScheduledStage awaited={awaited} releaseAt={stageEpisode({ episodeId: id }, work)?.releaseAt} />
)
