import { router } from 'expo-router'
import { href } from '@/platform/links'
import { markReplacingUp } from '@/rules/shell/replacingUp'
import { upMove } from '@/rules/shell/upMove'
import { useStack } from './up/useStack'

/**
 * Returns a function that leaves the page for one above it. If that page is still open below, it goes back
 * there, otherwise it replaces this page.
 */
export function useGoUp(): (target: string) => void {
  const stack = useStack()
  return target => {
    const up = upMove(stack()?.state, target)
    if (up.move === 'replace') {
      markReplacingUp()
      router.replace(href(target))
    } else if (up.tab) {
      // Done in one step, because a page that flies back to its card delays its removal, and the tab would
      // then open on top of it.
      router.dismissTo(href(up.tab))
    } else {
      router.dismiss(up.count)
    }
  }
}
