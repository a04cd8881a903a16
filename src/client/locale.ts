import { isUiLocale, type UiLocale } from '@/copy/locales'
import { uiLocaleForTag } from '@/copy/uiLocaleForTag'
import { device, type PreferredLocale } from '@/platform/device'
import { secureStore, type SecureStore } from '@/platform/secureStore'

export { isUiLocale as supportedLocale } from '@/copy/locales'

const STORAGE_KEY = 'vorda.locale'
const UNSENT_KEY = 'vorda.locale.unsent'
const COOKIE = 'vorda_locale='

type Store = Pick<SecureStore, 'getItem' | 'setItemAsync'>

const languageTagOf = ({ languageTag, languageCode, languageScriptCode, regionCode }: PreferredLocale) =>
  languageTag || [languageCode, languageScriptCode, regionCode].filter(Boolean).join('-')

function preferredLocales(getLocales: () => PreferredLocale[]): PreferredLocale[] {
  try {
    return getLocales()
  } catch {
    return [] // treated like a device without preferred languages
  }
}

/** Returns the first of the device's languages that the app supports, else English. */
export function deviceLocale(getLocales = device.locales): UiLocale {
  for (const preferred of preferredLocales(getLocales)) {
    const locale = uiLocaleForTag(languageTagOf(preferred))
    if (locale) return locale
  }
  return 'en'
}

export const primaryDeviceTag = (getLocales = device.locales): string | null =>
  preferredLocales(getLocales)[0]?.languageTag || null

let cachedLocale: UiLocale | null = null

/** Reads the picked language synchronously, so that the first screen already uses it. */
function storedLocale(store: Store): UiLocale | null {
  try {
    const tag = store.getItem(STORAGE_KEY)
    return isUiLocale(tag) ? tag : null
  } catch {
    return null // a failed read counts as nothing stored
  }
}

const activeLocale = (store: Store) => (cachedLocale ??= storedLocale(store) ?? deviceLocale())

/** Returns the language that was applied last, else the stored one, else the device's. */
export const currentLocale = () => activeLocale(secureStore)

export const loadLocale = async (store: Store = secureStore) => activeLocale(store)

/** Switches the language. `persist` stores it for the next start. */
export async function applyLocale(locale: UiLocale, persist: boolean, store: Store = secureStore) {
  cachedLocale = locale
  if (!persist) return
  try {
    await store.setItemAsync(STORAGE_KEY, locale)
  } catch {
    // the choice then lasts until the app closes
  }
}

/**
 * Stores a language that the viewer has picked and that the service has not saved yet. Pass null once the
 * service has saved it.
 */
export async function storeUnsentLocale(locale: UiLocale | null, store = secureStore) {
  try {
    await (locale ? store.setItemAsync(UNSENT_KEY, locale) : store.deleteItemAsync(UNSENT_KEY))
  } catch {
    // the language that the service has stored then applies after the next start
  }
}

export async function loadUnsentLocale(store = secureStore): Promise<UiLocale | null> {
  const unsent = await store.getItemAsync(UNSENT_KEY).catch(() => null)
  return isUiLocale(unsent) ? unsent : null
}

/** Returns the cookie header with the app's language as its only language cookie. */
export function withLocaleCookie(cookie: string | null | undefined, locale = currentLocale()): string {
  const otherCookies = (cookie ?? '')
    .split(';')
    .map(entry => entry.trim())
    .filter(entry => entry && !entry.startsWith(COOKIE))
  return [...otherCookies, COOKIE + locale].join('; ')
}
