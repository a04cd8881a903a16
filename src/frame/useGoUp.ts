import { router } from 'expo-router'
import { href } from '@/platform/links'
import { markReplacingUp } from '@/rules/shell/replacingUp'
import { upMove } from '@/rules/shell/upMove'
import { useStack } from './up/useStack'

/** Leaves the page for one above it: back to it where it is still open, otherwise in the page's place. */
export function useGoUp(): (target: string) => void {
  const stack = useStack()
  return target => {
    const up = upMove(stack()?.state, target)
    if (up.move === 'replace') {
      markReplacingUp()
      router.replace(href(target))
    } else if (up.tab) {
      // In one step: a page that flies back to its card would hold a dismissal, and the tab would open above it.
      router.dismissTo(href(up.tab))
    } else {
      router.dismiss(up.count)
    }
  }
}
