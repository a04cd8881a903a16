import type { WorkDetail } from '@/contract/works'
import { stageEpisode } from '@/rules/watch/stageEpisode'
import { ScheduledStage } from './ScheduledStage'

interface ScheduledWatchProps {
  work: WorkDetail | null
  loading: boolean
  /** The episode id from the page's address. */
  id: string
}

export const ScheduledWatch = ({ work, loading, id }: ScheduledWatchProps) => (
  <ScheduledStage loading={loading} releaseAt={stageEpisode({ episodeId: id }, work)?.releaseAt} />
)
