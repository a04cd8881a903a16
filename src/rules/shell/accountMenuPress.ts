import { safeInternalPath } from './safeInternalPath'

export const ACCOUNT_MENU_PATH = '/my'

const AGE_CHECK_PATH = '/verify-age'

/**
 * `href` is the page that the account button opens. `openedFrom` is the page to which the account menu
 * returns, or null when the viewer leaves the menu.
 */
type AccountMenuPress = Readonly<{ href: string; openedFrom: string | null }>

/**
 * Returns what a press on the account button does. The button opens the account menu. On the menu itself, it
 * returns to the page from which the menu was opened.
 */
export function accountMenuPress(
  pathname: string,
  openedFrom: string | null | undefined,
  next?: unknown,
): AccountMenuPress {
  if (pathname === ACCOUNT_MENU_PATH) {
    const canReturn = openedFrom && openedFrom !== ACCOUNT_MENU_PATH
    return { href: canReturn ? openedFrom : '/(consumer)', openedFrom: null }
  }
  if (pathname !== AGE_CHECK_PATH) return { href: ACCOUNT_MENU_PATH, openedFrom: pathname }
  // The age check needs `next` to return to the content. Without its `intent` parameter, it starts with the
  // general introduction.
  const encodedNext = encodeURIComponent(safeInternalPath(typeof next === 'string' ? next : null, '/'))
  return { href: ACCOUNT_MENU_PATH, openedFrom: `${AGE_CHECK_PATH}?next=${encodedNext}` }
}
