import { parsedList } from '../parsedJson'

/** Storage keys for the day of the last popup, and for the notices that the viewer closed. */
export const NOTICE_POPUP_DAY_KEY = 'vorda_notice_popup_day'
export const NOTICE_CLOSED_KEY = 'vorda_notice_closed'
export const NOTICE_CLOSED_LIMIT = 100

/**
 * Minimum time between two checks for a new notice. After a change of day or viewer, the app checks at once.
 */
export const FOREGROUND_RECHECK_MS = 60_000

/**
 * Returns whether a popup may open today, as there is at most one a day. `day` is the day of the last popup.
 */
export const noticePopupDue = (day: string | null | undefined, today: string): boolean => day !== today

/** Returns the ids of the closed notices. The one that was closed last comes first. */
export const parseClosedNotices = (stored: string | null | undefined): string[] =>
  parsedList(stored)
    .filter(id => typeof id === 'string')
    .slice(0, NOTICE_CLOSED_LIMIT)

export function rememberClosedNotice(stored: string | null | undefined, id: string): string {
  const others = parseClosedNotices(stored).filter(closedId => closedId !== id)
  return JSON.stringify([id, ...others].slice(0, NOTICE_CLOSED_LIMIT))
}

export const pickNoticePopup = <Notice extends Readonly<{ id: string }>>(
  notices: readonly Notice[],
  closedIds: readonly string[],
): Notice | null => notices.find(({ id }) => !closedIds.includes(id)) ?? null

/**
 * First path segments of the pages on which a popup would interrupt the viewer, such as during playback or a
 * payment.
 */
const BUSY_SCREENS: readonly string[] = [
  'watch',
  'clips',
  'checkout',
  'coins',
  'top-ups',
  'purchases',
  'verify-age',
  'preview',
  'sign-in',
  'sign-up',
  'forgot-password',
  'reset-password',
  'auth-callback',
  'creator-center',
  'app-update',
  'access',
]

/** True for the path of a page on which no popup may open. */
export function blocksNoticePopup(path: string): boolean {
  const [root, screen = ''] = path.split('/', 2)
  return root === '' && BUSY_SCREENS.includes(screen)
}
