import { account as enAccount } from './en/account'
import { browsing as enBrowsing } from './en/browsing'
import { channels as enChannels } from './en/channels'
import { coins as enCoins } from './en/coins'
import { community as enCommunity } from './en/community'
import { media as enMedia } from './en/media'
import { prices as enPrices } from './en/prices'
import { release as enRelease } from './en/release'
import { watching as enWatching } from './en/watching'
import { works as enWorks } from './en/works'
import { account as koAccount } from './ko/account'
import { browsing as koBrowsing } from './ko/browsing'
import { channels as koChannels } from './ko/channels'
import { coins as koCoins } from './ko/coins'
import { community as koCommunity } from './ko/community'
import { media as koMedia } from './ko/media'
import { prices as koPrices } from './ko/prices'
import { release as koRelease } from './ko/release'
import { watching as koWatching } from './ko/watching'
import { works as koWorks } from './ko/works'

type Catalog = () => Readonly<Record<string, string>>

/**
 * The parts of the catalogs, starting with those of the first screens. A part is loaded when a key is first
 * searched in it.
 */
const PARTS: Readonly<Record<'en' | 'ko', readonly Catalog[]>> = {
  en: [
    () => enBrowsing,
    () => enWatching,
    () => enCoins,
    () => enCommunity,
    () => enAccount,
    () => enChannels,
    () => enWorks,
    () => enMedia,
    () => enPrices,
    () => enRelease,
  ],
  ko: [
    () => koBrowsing,
    () => koWatching,
    () => koCoins,
    () => koCommunity,
    () => koAccount,
    () => koChannels,
    () => koWorks,
    () => koMedia,
    () => koPrices,
    () => koRelease,
  ],
}

/**
 * Returns the text of a key in a catalog that ships with the app. Only the parts that are needed are loaded,
 * which keeps the start fast.
 */
export function shippedText(locale: string, key: string): string | undefined {
  const parts = locale === 'en' || locale === 'ko' ? PARTS[locale] : []
  for (const part of parts) if (Object.hasOwn(part(), key)) return part()[key]
  return undefined
}
