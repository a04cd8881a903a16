import { routePath, upMove, type StackState } from '@/rules/shell/upMove'

const ACCOUNT_PAGES = new Set([
  '/sign-in',
  '/sign-up',
  '/forgot-password',
  '/reset-password',
  '/verify-email',
  '/auth-callback',
  '/access',
])

/**
 * Returns how many account pages are on top of the stack, and whether the page below them is `destination`.
 */
export function accountPagesOnTop(stack: StackState, destination: string) {
  const { routes, index } = stack
  const shown = routes.slice(0, index + 1)
  const count = index - shown.findLastIndex(route => !ACCOUNT_PAGES.has(routePath(route)))
  const end = upMove(stack, destination)
  return { count, endBelow: end.move === 'dismiss' && end.count === count }
}
