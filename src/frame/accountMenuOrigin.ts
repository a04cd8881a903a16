import { accountMenuPress } from '@/rules/shell/accountMenuPress'

/** Shared by all pages, since each has a header of its own. */
let openedFrom: string | null = null

/** Returns the path of the page on which the account menu was opened. */
export const accountMenuOrigin = (): string => openedFrom || '/'

/** Call when the header's account button is pressed. Returns the path to open. */
export function pressAccountMenu(pathname: string, next: unknown): string {
  const press = accountMenuPress(pathname, openedFrom, next)
  openedFrom = press.openedFrom
  return press.href
}
