import { useWatchFold } from '../useWatchFold'
import { useWatchScroll } from '../useWatchScroll'
import { TopButton } from './TopButton'
import { leavePage } from './useFold'

/**
 * Leaves the page like pulling it down does. Hidden while comments are open, when `ConversationBack` is
 * shown.
 */
export function LeaveButton({ label }: { label: 'watch.minimize' | 'header.back' }) {
  const fold = useWatchFold()
  const page = useWatchScroll()
  return page?.conversationOpen ? null : <TopButton label={label} onPress={fold ?? leavePage} />
}
