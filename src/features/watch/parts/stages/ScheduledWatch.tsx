import type { WorkDetail } from '@/contract/works'
import { stageEpisode } from '@/rules/watch/stageEpisode'
import { ScheduledStage } from './ScheduledStage'

interface ScheduledWatchProps {
  work: WorkDetail | null
  /** The episode that the screen is open for. */
  id: string
}

export const ScheduledWatch = ({ work, id }: ScheduledWatchProps) => (
  <ScheduledStage releaseAt={stageEpisode({ episodeId: id }, work)?.releaseAt} />
)
