import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { goTo } from '@/design/navigation/goTo'
import type { useWatchRental } from '@/features/rentals/useWatchRental'
import { lockedAction } from '@/rules/watch/lockedAction'
import { LockedStage } from './LockedStage'

interface LockedWatchProps extends Pick<ReturnType<typeof useWatchRental>, 'rent' | 'rentBusy'> {
  playback: Playback
  work: WorkDetail | null
  /** The episode id from the page's address. */
  id: string
}

export function LockedWatch({ playback, work, id, rent, rentBusy }: LockedWatchProps) {
  const signedIn = useVorda().viewer !== null
  const action = lockedAction({ playback, id, signedIn, rent, rentBusy, navigate: goTo })
  return <LockedStage playback={playback} work={work} action={action} />
}
