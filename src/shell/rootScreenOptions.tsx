import type { NativeStackNavigationOptions } from 'expo-router'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { TRANSPARENT_MODAL_OPTIONS, zoomable, type ShownRoute } from './zoomable'

type Options = NativeStackNavigationOptions

const BARE: Options = { headerShown: false }
const SHEET: Options = { ...TRANSPARENT_MODAL_OPTIONS, animation: 'none' }

const NOT_FOUND: Phrase = {
  en: 'Page not found',
  ko: '페이지를 찾을 수 없음',
  ja: 'ページが見つかりません',
  'zh-Hant': '找不到頁面',
  'zh-Hans': '找不到页面',
  pt: 'Página não encontrada',
  es: 'Página no encontrada',
}

/** Options of the pages that differ from the stack's defaults, by route name. */
export const rootScreenOptions = (
  locale: UiLocale,
): Readonly<Record<string, Options | ((screen: { route: ShownRoute }) => Options)>> => ({
  '(consumer)': BARE,
  search: { ...BARE, animation: 'fade' },
  my: BARE,
  'work/[slug]': ({ route }) => zoomable(route),
  'preview/[workId]': BARE,
  /** The page closes by a swipe of its own, which the system's back gesture would interrupt. */
  'clips/[slug]': ({ route }) => ({ ...zoomable(route), gestureEnabled: false }),
  'creator/[slug]': BARE,
  'watch/[id]': { ...TRANSPARENT_MODAL_OPTIONS, gestureEnabled: true },
  'watch/video/[id]': TRANSPARENT_MODAL_OPTIONS,
  'verify-age': SHEET,
  'sign-in': SHEET,
  'account/verification': BARE,
  'account/channels': BARE,
  'works/[slug]': BARE,
  /** The page may first ask about unsaved changes, so it doesn't close by a swipe. */
  'creator-tools': { ...BARE, gestureEnabled: false },
  'creator-center/index': BARE,
  'creator-center/[channelId]': BARE,
  '+not-found': {
    title: phrase(NOT_FOUND, locale),
  },
})
