import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'

const HEADING: Phrase = {
  en: 'On Home and in lists',
  ko: '홈·목록에서 보이는 모습',
  ja: 'ホームと一覧での表示',
  'zh-Hant': '在首頁和清單中的樣子',
  'zh-Hans': '在首页和列表中的样子',
  pt: 'No início e nas listas',
  es: 'En el inicio y en las listas',
}

const POSTER: Phrase = {
  en: 'Vertical card on the app home · poster',
  ko: '앱 홈 세로 카드 · 포스터',
  ja: 'アプリのホームの縦長カード · ポスター',
  'zh-Hant': 'App 首頁的直式卡片 · 海報',
  'zh-Hans': 'App 首页的竖版卡片 · 海报',
  pt: 'Cartão vertical no início do app · pôster',
  es: 'Tarjeta vertical en el inicio de la app · póster',
}

const WIDE: Phrase = {
  en: 'Wide card in lists · wide cover',
  ko: '목록 가로 카드 · 대표 가로 이미지',
  ja: '一覧の横長カード · 横長カバー',
  'zh-Hant': '清單中的橫式卡片 · 橫式封面',
  'zh-Hans': '列表中的横版卡片 · 横版封面',
  pt: 'Cartão horizontal nas listas · capa horizontal',
  es: 'Tarjeta horizontal en las listas · portada horizontal',
}

/** Texts of the two cards that show what a work will look like in the app. */
export const previewCards = (locale: UiLocale = 'en') => ({
  heading: phrase(HEADING, locale),
  poster: phrase(POSTER, locale),
  wide: phrase(WIDE, locale),
})
