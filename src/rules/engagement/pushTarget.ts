/** The page that the opt-out button of a promotional notification opens. */
export const PROMO_OPT_OUT_PATH = '/notifications?focus=promo'

const MAX_PATH_LENGTH = 300

const ID = '[0-9a-f-]{36}'
const SLUG = '[A-Za-z0-9%_.-]{1,200}'

/** Patterns of the only paths that a notification may open. */
const TARGETS = [
  `/watch/${ID}(?:\\?comment=${ID})?`,
  `/post/${ID}`,
  `/clips/${SLUG}\\?clip=${ID}(?:&comment=${ID})?`,
  `/work/${SLUG}`,
  `/creator-center/${ID}/works/${ID}`,
]

const ALLOWED = new RegExp(`^(?:${TARGETS.join('|')})$`)

/** The data that the service sent with a notification. */
type PushData = Readonly<Record<string, unknown>> | null | undefined

export function pushTarget(data: PushData): string | null {
  const path = data?.path
  return typeof path === 'string' && path.length <= MAX_PATH_LENGTH && ALLOWED.test(path) ? path : null
}

/**
 * Returns the path that a tap on a notification or its opt-out button opens, or null if the path is not
 * allowed.
 */
export const pushResponsePath = (
  actionIdentifier: string,
  data: PushData,
  optOutAction: string,
): string | null => (actionIdentifier === optOutAction ? PROMO_OPT_OUT_PATH : pushTarget(data))
