import { parsedList } from '../parsedJson'

/** Where the device keeps the day of the last popup, and the notices that were closed on it. */
export const NOTICE_POPUP_DAY_KEY = 'vorda_notice_popup_day'
export const NOTICE_CLOSED_KEY = 'vorda_notice_closed'
export const NOTICE_CLOSED_LIMIT = 100

/** The shortest time between two looks for a popup on one day for one viewer. */
export const FOREGROUND_RECHECK_MS = 60_000

/** One popup a day. `day` and `today` are days as `localDayKey` writes them. */
export const noticePopupDue = (day: string | null | undefined, today: string): boolean => day !== today

/** The notices that were closed, the last one first. */
export const parseClosedNotices = (stored: string | null | undefined): string[] =>
  parsedList(stored)
    .filter(id => typeof id === 'string')
    .slice(0, NOTICE_CLOSED_LIMIT)

export function rememberClosedNotice(stored: string | null | undefined, id: string): string {
  const others = parseClosedNotices(stored).filter(closed => closed !== id)
  return JSON.stringify([id, ...others].slice(0, NOTICE_CLOSED_LIMIT))
}

export const pickNoticePopup = <Notice extends Readonly<{ id: string }>>(
  notices: readonly Notice[],
  closed: readonly string[],
): Notice | null => notices.find(({ id }) => !closed.includes(id)) ?? null

/** Screens on which somebody watches, pays, signs in or works. */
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

/** A popup that was found meanwhile waits until the viewer has left such a screen. */
export function blocksNoticePopup(path: string): boolean {
  const [root, screen = ''] = path.split('/', 2)
  return root === '' && BUSY_SCREENS.includes(screen)
}
