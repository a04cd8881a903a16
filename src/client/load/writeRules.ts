import { readsOf } from './readPatterns'

export interface WriteRule {
  write: RegExp
  /** Whether the touched reads on screen are fetched again now, or only when somebody asks for them. */
  atOnce: boolean
  reads: readonly RegExp[]
  /** The write moves coins: nothing that these said is known any more until they have been read anew. */
  forgets?: readonly RegExp[]
}

/** Comments, too: those of an episode are written by whoever has rented it. */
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
    atOnce: false,
    reads: readsOf('library', 'work', 'channel', 'catalog'),
  },
  {
    write: /^\/api\/beta\/purchases/,
    atOnce: true,
    reads: CHANGED_BY_COINS,
    forgets: readsOf('balance', 'coinOffers'),
  },
  {
    /** Everything else that moves coins. */
    write:
      /^\/api\/beta\/(top-ups|store-purchases|thanks|attendance\/claims|app-login-reward\/claims|channel-posts\/[^/]+\/purchase)|^\/api\/me\/push-preferences\/reward/,
    atOnce: true,
    reads: CHANGED_BY_COINS,
    forgets: readsOf('balance'),
  },
  { write: /^\/api\/beta\/starter-offer/, atOnce: true, reads: readsOf('coinPacks') },
  { write: /^\/api\/beta\/rental-settings/, atOnce: true, reads: readsOf('rentalSettings') },
  {
    write: /^\/api\/me\/(saves|follows)\//,
    atOnce: false,
    reads: readsOf('work', 'channel', 'channels', 'library', 'catalog'),
  },
  {
    /** What is for adults may stand anywhere. */
    write: /^\/api\/beta\/adult-verification\/(declare|complete)/,
    atOnce: true,
    reads: [/./],
  },
  {
    write:
      /^\/api\/me(\?|$)|^\/api\/me\/(push-preferences|notification-preferences)(\?|$)|^\/api\/beta\/comment-translation-preference/,
    atOnce: false,
    reads: readsOf('account', 'notificationSettings', 'commentTranslationSetting', 'comments'),
  },
  { write: /^\/api\/beta\/users\/[^/]+\/block/, atOnce: true, reads: readsOf('comments', 'blocks') },
  { write: /\/like(\?|$)/, atOnce: true, reads: readsOf('like') },
  { write: /\/channel-posts\/[^/]+\/like(\?|$)/, atOnce: true, reads: readsOf('post') },
  /** A post that somebody reads is translated, and then stands so in every list. */
  { write: /\/translation-reads(\?|$)/, atOnce: false, reads: readsOf('post') },
  {
    write: /\/comments\/[^/]+\/channel-block$|\/comment-blocks\//,
    atOnce: true,
    reads: [/\/comment-blocks(?:\?|$)/, /\/comments/],
  },
  { write: /\/comments(?!\/[^/]+\/channel-block$)/, atOnce: true, reads: readsOf('comments') },
]

/**
 * Whether a write leaves a list as it is but for one row, which whoever sends it brings up to date. Read again, the
 * liked comment would go to another place from under the finger.
 */
export const changesOneRow = (path: string): boolean =>
  /\/(comments|channel-posts)\/[^/]+\/like(\?|$)/.test(path)

/** A write that nobody thought of may have changed anything. */
const ANYTHING: WriteRule = { write: /./, atOnce: false, reads: [/./] }

/** Writes that change nothing that a screen reads. */
const QUIET = [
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

/** Every rule that a successful write sets off. */
export function rulesFor(path: string): readonly WriteRule[] {
  if (QUIET.some(pattern => pattern.test(path))) return []
  const matching = RULES.filter(({ write }) => write.test(path))
  return matching.length > 0 ? matching : [ANYTHING]
}
