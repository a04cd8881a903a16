import { isUuid } from '../isUuid'

/** The episode or Thanks for which the viewer needs coins. */
export type CoinTarget = Readonly<{
  coins: number
  title: string | null
  /** Set when the coins are for a Thanks. */
  thanksEpisodeId?: string
}>

const MAX_TITLE_LENGTH = 200

/** Removes half an emoji, which shortening a title can leave and `encodeURIComponent` refuses. */
const withoutHalfEmojis = (text: string) => text.replace(/[\ud800-\udfff]/gu, '')

/** The titles in the links that `coinsHref` has written since the app started. */
const writtenTitles = new Set<unknown>()

/** False for a title that comes from outside the app, because a link there could contain any words. */
export const isOwnTitle = (title: unknown): boolean => writtenTitles.has(title)

export function coinsHref(target: CoinTarget | null | undefined): string {
  if (!target || !(target.coins > 0)) return '/coins'
  const { coins, thanksEpisodeId } = target
  const title = withoutHalfEmojis(target.title ?? '')
  writtenTitles.add(title)
  const titleParam = title ? `&title=${encodeURIComponent(title)}` : ''
  const thanksParam = thanksEpisodeId ? `&thanksEpisode=${encodeURIComponent(thanksEpisodeId)}` : ''
  return `/coins?need=${coins}${titleParam}${thanksParam}`
}

const shortened = (title: string) => withoutHalfEmojis(title.slice(0, MAX_TITLE_LENGTH))

/** Reads the query parameters that `coinsHref` writes. */
export function coinTarget(need: unknown, title: unknown, thanksEpisode: unknown): CoinTarget | null {
  const coins = typeof need === 'string' ? Number(need) : NaN
  if (!Number.isSafeInteger(coins) || coins < 1) return null
  return {
    coins,
    title: typeof title === 'string' ? shortened(title.trim()) || null : null,
    ...(isUuid(thanksEpisode) && { thanksEpisodeId: thanksEpisode }),
  }
}
