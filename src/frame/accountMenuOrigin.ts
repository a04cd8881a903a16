import { accountMenuPress } from '@/rules/shell/accountMenuPress'

/** Path of the page on which the account menu was opened. Shared by the headers of all pages. */
let openedFrom: string | null = null

export const accountMenuOrigin = (): string => openedFrom || '/'

/** Call when the header's account button is pressed. Returns the path to open. */
export function pressAccountMenu(pathname: string, next: unknown): string {
  const press = accountMenuPress(pathname, openedFrom, next)
  openedFrom = press.openedFrom
  return press.href
}
