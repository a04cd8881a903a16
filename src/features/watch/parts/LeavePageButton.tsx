import { useWatchFold } from '../useWatchFold'
import { useWatchScroll } from '../useWatchScroll'
import { PlayerCloseButton } from './PlayerCloseButton'
import { leavePage } from './useFoldIntoMiniPlayer'

/**
 * Leaves the page like pulling it down does. Hidden while comments are open, when `ConversationBackButton` is
 * shown.
 */
export function LeavePageButton({ label }: { label: 'watch.minimize' | 'header.back' }) {
  const fold = useWatchFold()
  const page = useWatchScroll()
  return page?.conversationOpen ? null : <PlayerCloseButton label={label} onPress={fold ?? leavePage} />
}
