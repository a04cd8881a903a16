import type { WorkDetail } from '@/contract/works'
import { stageEpisode } from '@/rules/watch/stageEpisode'
import { ScheduledStage } from './ScheduledStage'

interface ScheduledWatchProps {
  work: WorkDetail | null
  /** True while the work is loading. */
  awaited: boolean
  /** The episode id from the page's address. */
  id: string
}

export const ScheduledWatch = ({ work, awaited, id }: ScheduledWatchProps) => (
  <ScheduledStage awaited={awaited} releaseAt={stageEpisode({ episodeId: id }, work)?.releaseAt} />
)
