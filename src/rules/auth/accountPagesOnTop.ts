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
 * `count` is the number of account pages on top of the stack, which close after a sign-in. `endBelow` is true
 * if `destination` is right below them.
 */
export function accountPagesOnTop(stack: StackState, destination: string) {
  const { routes, index } = stack
  const openRoutes = routes.slice(0, index + 1)
  const count = index - openRoutes.findLastIndex(route => !ACCOUNT_PAGES.has(routePath(route)))
  const wayToDestination = upMove(stack, destination)
  return { count, endBelow: wayToDestination.move === 'dismiss' && wayToDestination.count === count }
}
