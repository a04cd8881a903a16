import type { ReactNode } from 'react'
import type { Playback, WorkDetail } from '@/contract/works'
import { Copy } from '@/design/pieces/Copy'
import type { LockedAction } from '@/rules/watch/lockedAction'
import { Inset } from '../Inset'
import { LockedStage } from './LockedStage'
import { StageInfo } from './StageInfo'

interface LockedWatchProps {
  playback: Playback
  work: WorkDetail | null
  action: LockedAction
  /** Why the last rental failed. */
  rentError?: string | null
  footer: ReactNode
}

export const LockedWatch = ({ playback, work, action, rentError, footer }: LockedWatchProps) => (
  <StageInfo
    playback={playback}
    work={work}
    stage={<LockedStage playback={playback} work={work} action={action} />}
    footer={footer}
  >
    {rentError ? (
      <Inset>
        <Copy spoken>{rentError}</Copy>
      </Inset>
    ) : null}
  </StageInfo>
)
