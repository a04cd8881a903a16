import { safeInternalPath } from './safeInternalPath'

export const ACCOUNT_MENU_PATH = '/my'

const AGE_CHECK_PATH = '/verify-age'

/** Where a press on the account button leads, and where the next one on the menu leads back to. */
type AccountMenuPress = Readonly<{ href: string; openedFrom: string | null }>

/** The button opens the menu, and on the menu it returns to where that was opened. */
export function accountMenuPress(
  pathname: string,
  openedFrom: string | null | undefined,
  next?: unknown,
): AccountMenuPress {
  if (pathname === ACCOUNT_MENU_PATH) {
    const known = openedFrom && openedFrom !== ACCOUNT_MENU_PATH
    return { href: known ? openedFrom : '/(consumer)', openedFrom: null }
  }
  if (pathname !== AGE_CHECK_PATH) return { href: ACCOUNT_MENU_PATH, openedFrom: pathname }
  const after = encodeURIComponent(safeInternalPath(typeof next === 'string' ? next : null, '/'))
  return { href: ACCOUNT_MENU_PATH, openedFrom: `${AGE_CHECK_PATH}?next=${after}` }
}
