import { useWatchFold } from '../useWatchFold'
import { useWatchScroll } from '../useWatchScroll'
import { TopButton } from './TopButton'
import { leavePage } from './useFold'

/** Leaves the page as a pull downwards does. While comments are open the page has its own way back. */
export function LeaveButton({ label }: { label: 'watch.minimize' | 'header.back' }) {
  const fold = useWatchFold()
  const page = useWatchScroll()
  return page?.conversationOpen ? null : <TopButton label={label} onPress={fold ?? leavePage} />
}
