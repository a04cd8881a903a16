import type { PreferredLocale } from '@/platform/device'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { deviceLocale } from './locale'

const preferred = (languageTag: string, parts: Partial<PreferredLocale> = {}): PreferredLocale => ({
  languageTag,
  languageCode: null,
  languageScriptCode: null,
  regionCode: null,
  ...parts,
})

test.each([
  [[preferred('zh-Hant-TW'), preferred('en-US')], 'zh-Hant'],
  [[preferred('', { languageCode: 'zh', regionCode: 'HK' })], 'zh-Hant'],
  [[preferred('xx'), preferred('ja-JP')], 'ja'],
  [[preferred('xx')], 'en'],
])('the app uses the first supported language of the device, or else English', (locales, locale) => {
  expect(deviceLocale(() => locales)).toBe(locale)
})

/** Loads the module again, as after a start of the app. */
function started() {
  let locale: typeof import('./locale') | undefined
  jest.isolateModules(() => void (locale = jest.requireActual('./locale')))
  if (!locale) throw new Error('The module did not load')
  return locale
}

test('a language is still used after a restart only if it was applied with `persist`', async () => {
  const store = createMemoryStore()
  const first = started()
  await first.applyLocale('pt', true, store)
  await first.applyLocale('ja', false, store)
  expect(await first.loadLocale(store)).toBe('ja')
  expect(await started().loadLocale(store)).toBe('pt')
})

test('an applied language takes precedence over the stored one, and replaces the language in the cookie', async () => {
  const store = createMemoryStore(new Map([['vorda.locale', 'pt']]))
  const { loadLocale, applyLocale, withLocaleCookie } = started()
  await applyLocale('ko', false, store)
  expect(await loadLocale(store)).toBe('ko')
  expect(withLocaleCookie('vorda_locale=en; a=1; vorda_locale=ja')).toBe('a=1; vorda_locale=ko')
})

test('when storage fails, a language that the viewer picks lasts until the app closes', async () => {
  const broken = {
    getItem: () => {
      throw new Error('locked')
    },
    setItemAsync: () => Promise.reject(new Error('locked')),
  }
  const { loadLocale, applyLocale } = started()
  expect(await loadLocale(broken)).toBe('en')
  await applyLocale('es', true, broken)
  expect(await loadLocale()).toBe('es')
})
