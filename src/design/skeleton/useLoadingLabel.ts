import { useVorda } from '@/client/useVorda'
import { phrase, type Phrase } from '@/rules/phrase'

const LOADING: Phrase = {
  en: 'Loading',
  ko: '불러오는 중',
  ja: '読み込み中',
  'zh-Hant': '載入中',
  'zh-Hans': '加载中',
  pt: 'Carregando',
  es: 'Cargando',
}

/** Returns the word "Loading" in the viewer's language, for screen readers. */
export const useLoadingLabel = () => phrase(LOADING, useVorda().locale)
