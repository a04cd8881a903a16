import { readsOf } from './readPatterns'

export interface WriteRule {
  write: RegExp
  /** True to refetch the data on screen at once, false to wait until a page needs it. */
  refetchesNow: boolean
  reads: readonly RegExp[]
  /**
   * Paths whose cached data is discarded at once and not shown until the refetch. With an old balance on
   * screen, the app could offer something that the viewer can't pay.
   */
  resets?: readonly RegExp[]
}

/**
 * The data that spending or receiving coins can change. Comments are included, because viewers may comment on
 * an episode once they have rented it.
 */
const CHANGED_BY_COINS = readsOf(
  'wallet',
  'thanksReceipt',
  'coinOffers',
  'work',
  'library',
  'bought',
  'specials',
  'publicPosts',
  'posts',
  'comments',
)

const RULES: readonly WriteRule[] = [
  {
    write: /^\/api\/me\/progress\//,
    refetchesNow: false,
    reads: readsOf('library', 'work', 'channel', 'catalog'),
  },
  {
    write: /^\/api\/beta\/purchases/,
    refetchesNow: true,
    reads: CHANGED_BY_COINS,
    resets: readsOf('balance', 'coinOffers'),
  },
  {
    /** All other writes that spend or add coins. */
    write:
      /^\/api\/beta\/(top-ups|store-purchases|thanks|attendance\/claims|app-login-reward\/claims|channel-posts\/[^/]+\/purchase)|^\/api\/me\/push-preferences\/reward/,
    refetchesNow: true,
    reads: CHANGED_BY_COINS,
    resets: readsOf('balance'),
  },
  { write: /^\/api\/beta\/starter-offer/, refetchesNow: true, reads: readsOf('coinPacks') },
  { write: /^\/api\/beta\/rental-settings/, refetchesNow: true, reads: readsOf('rentalSettings') },
  {
    write: /^\/api\/me\/(saves|follows)\//,
    refetchesNow: false,
    reads: readsOf('work', 'channel', 'channels', 'library', 'catalog'),
  },
  {
    /** Any data may contain content for adults, so everything is refetched. */
    write: /^\/api\/beta\/adult-verification\/(declare|complete)/,
    refetchesNow: true,
    reads: [/./],
  },
  {
    write:
      /^\/api\/me(\?|$)|^\/api\/me\/(push-preferences|notification-preferences)(\?|$)|^\/api\/beta\/comment-translation-preference/,
    refetchesNow: false,
    reads: readsOf('account', 'notificationSettings', 'commentTranslationSetting', 'comments'),
  },
  { write: /^\/api\/beta\/users\/[^/]+\/block/, refetchesNow: true, reads: readsOf('comments', 'blocks') },
  { write: /\/like(\?|$)/, refetchesNow: true, reads: readsOf('like') },
  { write: /\/channel-posts\/[^/]+\/like(\?|$)/, refetchesNow: true, reads: readsOf('post') },
  // This write can start the translation of a post. Lists that contain the post then show the translation,
  // too.
  { write: /\/translation-reads(\?|$)/, refetchesNow: false, reads: readsOf('post') },
  {
    write: /\/comments\/[^/]+\/channel-block$|\/comment-blocks\//,
    refetchesNow: true,
    reads: [/\/comment-blocks(?:\?|$)/, /\/comments/],
  },
  { write: /\/comments(?!\/[^/]+\/channel-block$)/, refetchesNow: true, reads: readsOf('comments') },
]

/**
 * True for a like, which changes only one row of a list. The code that sends the like updates this row in the
 * cache, because a refetch could move the row away from the viewer's finger.
 */
export const changesOneRow = (path: string): boolean =>
  /\/(comments|channel-posts)\/[^/]+\/like(\?|$)/.test(path)

/** The rule for writes that have no rule of their own. They may have changed anything. */
const ANYTHING: WriteRule = { write: /./, refetchesNow: false, reads: [/./] }

/** Writes that change nothing that a screen shows. */
const WITHOUT_EFFECT = [
  /\/playback(\?|$)/,
  /^\/api\/views(\?|$)/,
  /^\/api\/beta\/comment-translations\/demand/,
  /^\/api\/beta\/adult-verification\/start/,
  /^\/api\/beta\/billing-diagnostics/,
  /^\/api\/me\/mmp-consent/,
  /^\/api\/app\/push-device/,
  /^\/api\/auth-nonce\//,
  /\/reports(\?|$)/,
  /^\/api\/support/,
]

/** A path without a rule gets `ANYTHING`. */
export function writeRulesFor(path: string): readonly WriteRule[] {
  if (WITHOUT_EFFECT.some(pattern => pattern.test(path))) return []
  const matchingRules = RULES.filter(({ write }) => write.test(path))
  return matchingRules.length > 0 ? matchingRules : [ANYTHING]
}
