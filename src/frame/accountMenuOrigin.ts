import { accountMenuPress } from '@/rules/shell/accountMenuPress'

/** One for the whole app, since every page has a header of its own. */
let openedFrom: string | null = null

/** The path from which the account menu was opened. */
export const accountMenuOrigin = (): string => openedFrom || '/'

/** Where a press on the header's account button leads. */
export function pressAccountMenu(pathname: string, next: unknown): string {
  const press = accountMenuPress(pathname, openedFrom, next)
  openedFrom = press.openedFrom
  return press.href
}
