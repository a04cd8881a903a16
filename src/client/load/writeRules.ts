import { readsOf } from './readPatterns'

export interface WriteRule {
  write: RegExp
  /** True to refetch the reads on screen at once, false to wait until a page needs them. */
  refetchesNow: boolean
  reads: readonly RegExp[]
  /** Reads whose data the write discards, so that nothing is sold because of an old balance. */
  resets?: readonly RegExp[]
}

/**
 * The reads that spending or receiving coins can change. Comments are included, as viewers may comment on an
 * episode once they have rented it.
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
    /** Everything else that moves coins. */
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
    /** Content for adults may be part of any read. */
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
  /** This write can translate a post, whose lists then show the translation. */
  { write: /\/translation-reads(\?|$)/, refetchesNow: false, reads: readsOf('post') },
  {
    write: /\/comments\/[^/]+\/channel-block$|\/comment-blocks\//,
    refetchesNow: true,
    reads: [/\/comment-blocks(?:\?|$)/, /\/comments/],
  },
  { write: /\/comments(?!\/[^/]+\/channel-block$)/, refetchesNow: true, reads: readsOf('comments') },
]

/**
 * True for a like, which changes one row of a list. The code that sends it updates this row in the cache, as
 * a refetch could move the liked comment away from the viewer's finger.
 */
export const changesOneRow = (path: string): boolean =>
  /\/(comments|channel-posts)\/[^/]+\/like(\?|$)/.test(path)

/** For writes without a rule, which may have changed anything. */
const ANYTHING: WriteRule = { write: /./, refetchesNow: false, reads: [/./] }

/** Writes that change nothing that a screen reads. */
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

/** Returns the rules for the path of a write. */
export function rulesFor(path: string): readonly WriteRule[] {
  if (WITHOUT_EFFECT.some(pattern => pattern.test(path))) return []
  const matching = RULES.filter(({ write }) => write.test(path))
  return matching.length > 0 ? matching : [ANYTHING]
}
