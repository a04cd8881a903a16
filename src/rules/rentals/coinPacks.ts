import type { CoinPack } from '@/contract/commerce'
import { formatCount } from '@/copy/format'
import type { TextFunction } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { EPISODE_COUNT } from '../episodes/episodeTitles'

type Pack = Readonly<Pick<CoinPack, 'id' | 'coins' | 'bonusCoins'>>

/** The pack with this many coins is recommended if it covers the coins that the viewer lacks. */
export const RECOMMENDED_PACK_COINS = 1470

const totalCoinsOf = ({ coins, bonusCoins = 0 }: Pack) => coins + bonusCoins

/** Returns the smallest pack with at least `need` coins, or the largest pack if none has enough. */
export function minimumPack<Item extends Pack>(packs: readonly Item[], need: number): Item | null {
  if (!(need > 0)) return null
  const sorted = [...packs].sort((a, b) => a.coins - b.coins)
  return sorted.find(pack => totalCoinsOf(pack) >= need) ?? sorted.at(-1) ?? null
}

export function recommendedPack<Item extends Pack>(packs: readonly Item[], need: number): Item | null {
  const defaultPack = packs.find(({ coins }) => coins === RECOMMENDED_PACK_COINS)
  return defaultPack && need <= totalCoinsOf(defaultPack) ? defaultPack : minimumPack(packs, need)
}

/** Returns the packs that get a badge for a viewer who lacks `need` coins. No pack gets both badges. */
export function packBadges(
  packs: readonly Pack[],
  need: number,
): { recommendedId: string | null; minimumId: string | null } {
  const recommendedId = recommendedPack(packs, need)?.id ?? null
  const minimumId = minimumPack(packs, need)?.id ?? null
  return { recommendedId, minimumId: minimumId === recommendedId ? null : minimumId }
}

export const episodesFor = (coins: number, price: number): number =>
  price > 0 ? Math.max(0, Math.floor(coins / price)) : 0

/**
 * Returns a text such as "3 episodes" for what the coins buy, or null without a price. `t` receives the text
 * in all languages and returns it in the viewer's.
 */
export function packEpisodes(
  coins: number,
  t: TextFunction,
  price: number | null | undefined,
): string | null {
  if (!price || price < 0) return null
  const count = (locale: UiLocale) => formatCount(episodesFor(coins, price), EPISODE_COUNT, locale)
  return t(count('en'), count('ko'), count('ja'), {
    'zh-Hant': count('zh-Hant'),
    'zh-Hans': count('zh-Hans'),
    pt: count('pt'),
    es: count('es'),
  })
}
