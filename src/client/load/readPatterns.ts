/**
 * Patterns for the paths whose cached data a write can outdate. Each pattern is matched against the path with
 * its query.
 */
export const READS = {
  catalog: /^\/api\/catalog(\?|$)/,
  work: /^\/api\/works\//,
  channel: /^\/api\/creators\//,
  /** Lists of channels, which show how many followers each channel has. */
  channels: /^\/api\/beta\/public-channels/,
  library: /^\/api\/me\/library-page/,
  balance: /^\/api\/beta\/wallet(\?|$)/,
  wallet: /^\/api\/beta\/(wallet|purchases|top-ups|starter-offer|attendance|app-login-reward|thanks-policy)/,
  thanksReceipt: /^\/api\/beta\/thanks\//,
  /** The viewer's lists of purchases. */
  bought: /^\/api\/beta\/(library-activity|purchased-posts)/,
  /** Offers to buy episodes of a work. They change when the viewer buys one. */
  coinOffers: /\/coin-offers(\?|$)/,
  coinPacks: /^\/api\/beta\/(starter-offer|coin-packs)/,
  rentalSettings: /^\/api\/beta\/rental-settings/,
  adultVerification: /^\/api\/beta\/adult-verification/,
  specials: /\/specials(\?|$)/,
  publicPosts: /\/public-posts/,
  /** Single posts, a work's or a channel's posts, and the posts that the viewer has bought. */
  post: /\/(channel-posts|public-posts|purchased-posts)(\/|\?|$)/,
  /** No operation has such a path at present. `post` matches the posts that the app reads. */
  posts: /\/posts\//,
  account: /^\/api\/me(\?|$)/,
  notificationSettings: /^\/api\/me\/(push-preferences|notification-preferences)(\?|$)/,
  commentTranslationSetting: /^\/api\/beta\/comment-translation-preference/,
  like: /\/like(\?|$)/,
  /** Comments of one thread, and of a whole work or channel. */
  comments: /\/(public-)?comments/,
  blocks: /^\/api\/beta\/blocks/,
} as const

export const readsOf = (...names: (keyof typeof READS)[]): RegExp[] => names.map(name => READS[name])

const CHANGES_OFTEN = [
  ...readsOf('wallet', 'rentalSettings', 'adultVerification'),
  /^\/api\/beta\/(store-|thanks)/,
  /^\/api\/me(\/|\?|$)/,
  /\/(like|comments)(\?|$)/,
]
/** Matches the path from which the work editor loads a work. */
const EDITED_WORK = /^\/api\/beta\/works\/[^/?]+$/
/**
 * True when old data must not be shown during a refetch: for the viewer's age check, and for a work being
 * edited.
 */
export const mustBeFresh = (path: string): boolean =>
  path === '/api/beta/adult-verification' || EDITED_WORK.test(path)

const CHANGES_SELDOM = /^\/api\/beta\/works\/[^/]+\/(videos|specials|public-posts)(\?|$)/

/** Returns for how many milliseconds the data of `path` counts as fresh. */
export function staleTimeFor(path: string): number {
  if (EDITED_WORK.test(path)) return 0
  if (CHANGES_OFTEN.some(pattern => pattern.test(path))) return 10_000
  return CHANGES_SELDOM.test(path) ? 300_000 : 30_000
}
