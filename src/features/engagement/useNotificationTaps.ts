import { useEffect } from 'react'
import { loadClient } from '@/client/load/loadClient'
import { refetchStaleQueries } from '@/client/load/refetchUntilAnswered'
import { APP_PUSH_OPT_OUT_ACTION } from '@/contract/pushAndRewards'
import { goTo } from '@/design/navigation/goTo'
import { push } from '@/platform/push'
import { pushResponsePath } from '@/rules/engagement/pushTarget'

/** Opens the page of each tapped notification, also when the tap has started the app. */
export function useNotificationTaps() {
  useEffect(() => {
    // The phone may report the same tap twice, but its page opens only once.
    const handledTaps = new Set<string>()
    return push.onTap(({ id, sentAt, action, data }) => {
      const tap = [id, sentAt, action].join(' ')
      if (handledTaps.has(tap)) return
      handledTaps.add(tap)
      const path = pushResponsePath(action, data, APP_PUSH_OPT_OUT_ACTION)
      if (!path) return
      goTo(path)
      // Reloads the data if the page was already open, because that data is older than the notification.
      refetchStaleQueries(loadClient, 0)
    })
  }, [])
}
