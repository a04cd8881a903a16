import { en } from './catalogs/en'
import { ko } from './catalogs/ko'
import { shippedText } from './catalogs/shippedText'
import { UI_LOCALES, type UiLocale } from './locales'
import { messageValueOf, type MessageValue, type MessageValues, type PlaceholderNames } from './messageValues'
import { selectPlurals } from './plurals'

export type MessageKey = keyof typeof en

type NamesOf<Key extends MessageKey> = PlaceholderNames<(typeof en)[Key]>

/** Keys of texts without placeholders, for which `message` needs no values. */
export type PlainMessageKey = {
  [Key in MessageKey]: [NamesOf<Key>] extends [never] ? Key : never
}[MessageKey]

type ValuesFor<Key extends MessageKey> = [NamesOf<Key>] extends [never]
  ? [values?: Readonly<Record<string, never>>]
  : [values: Readonly<Record<NamesOf<Key>, MessageValue>>]

export type MessageCatalog = Readonly<Record<string, string>>

type ShippedCatalog = Readonly<Record<MessageKey, string>>

/**
 * The catalogs that ship with the app. They are getters, so that each catalog is loaded only when it is first
 * used.
 */
export const PRELOADED_MESSAGES = Object.freeze({
  get en(): ShippedCatalog {
    return en
  },
  get ko(): ShippedCatalog {
    return ko
  },
})

export const MESSAGE_LOCALES = UI_LOCALES

const downloadedCatalogs = new Map<string, MessageCatalog>()

let version = 0

/**
 * Returns a number that changes with every registered catalog. A change means that the texts on the screen
 * may be outdated.
 */
export const messagesVersion = () => version

/** Registers a catalog, which replaces the locale's earlier one. */
export function provideMessages(locale: UiLocale, catalog?: MessageCatalog): void {
  if (!catalog) throw new Error(`No message catalog provided for ${locale}`)
  downloadedCatalogs.set(locale, catalog)
  version += 1
}

/** Returns the text of a key in the locale's current catalog, if there is one. */
function catalogText(locale: UiLocale, key: string): string | undefined {
  const downloaded = downloadedCatalogs.get(locale)
  if (!downloaded) return shippedText(locale, key)
  return Object.hasOwn(downloaded, key) ? downloaded[key] : undefined
}

const englishText = (key: string) => catalogText('en', key) ?? key

const fill = (text: string, locale: UiLocale, key: string, values: MessageValues) =>
  selectPlurals(text, locale, values, key).replace(/\{([A-Za-z][A-Za-z0-9_]*)\}/g, (_, name: string) =>
    String(messageValueOf(values, name, key)),
  )

/**
 * Returns the text of a key in the locale, or in English if the locale has none. The plural form of an
 * English text is then still chosen by the rules of `locale`.
 */
export function message<Key extends MessageKey>(
  locale: UiLocale,
  key: Key,
  ...[values = {}]: ValuesFor<Key>
): string {
  const text = catalogText(locale, key) ?? englishText(key)
  if (!downloadedCatalogs.has(locale)) return fill(text, locale, key, values)
  try {
    return fill(text, locale, key, values)
  } catch {
    // A faulty text in a downloaded catalog must not crash a screen, so the English text is shown.
    return fill(englishText(key), locale, key, values)
  }
}
