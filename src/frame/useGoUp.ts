import { router } from 'expo-router'
import { href } from '@/platform/links'
import { animateNextReplaceAsBack } from '@/rules/shell/replacingUp'
import { upMove } from '@/rules/shell/upMove'
import { useStackNavigator } from './up/useStackNavigator'

/**
 * Returns a function that opens `target`, a parent page of this one. If `target` is still open below this
 * page, the function goes back to it. Otherwise `target` replaces this page.
 */
export function useGoUp(): (target: string) => void {
  const stack = useStackNavigator()
  return target => {
    const up = upMove(stack()?.state, target)
    if (up.move === 'replace') {
      animateNextReplaceAsBack()
      router.replace(href(target))
    } else if (up.tab) {
      // Closes the page and opens the tab in one call. After a separate `dismiss`, the tab would open while
      // the page's closing animation is still running.
      router.dismissTo(href(up.tab))
    } else {
      router.dismiss(up.count)
    }
  }
}
