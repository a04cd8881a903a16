import type { ReactNode } from 'react'
import type { Playback, WorkDetail } from '@/contract/works'
import { itemsOf } from '@/rules/watch/stageEpisode'
import { ScheduledDiscussionNote } from './ScheduledDiscussionNote'
import { ScheduledStage } from './ScheduledStage'
import { StageInfo } from './StageInfo'

interface ScheduledWatchProps {
  playback: Playback
  work: WorkDetail | null
  /** The episode that the screen is open for. */
  id: string
  footer: ReactNode
}

export const ScheduledWatch = ({ playback, work, id, footer }: ScheduledWatchProps) => (
  <StageInfo
    playback={playback}
    work={work}
    stage={<ScheduledStage releaseAt={itemsOf(work).find(item => item.id === id)?.releaseAt} />}
    footer={footer}
  >
    <ScheduledDiscussionNote />
  </StageInfo>
)
