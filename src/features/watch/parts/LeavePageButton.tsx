import { useWatchFold } from '../useWatchFold'
import { useWatchScroll } from '../useWatchScroll'
import { PlayerCloseButton } from './PlayerCloseButton'
import { leavePage } from './useFoldIntoMiniPlayer'

/**
 * Leaves the page, like pulling the page down does. While comments are open, `ConversationBackButton` is
 * shown instead.
 */
export function LeavePageButton({ label }: { label: 'watch.minimize' | 'header.back' }) {
  const fold = useWatchFold()
  const pinnedScroll = useWatchScroll()
  return pinnedScroll?.conversationOpen ? null : (
    <PlayerCloseButton label={label} onPress={fold ?? leavePage} />
  )
}
