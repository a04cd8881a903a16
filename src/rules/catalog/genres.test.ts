import type { UiLocale } from '@/copy/locales'
import { genreLabel } from './genres'

test.each<[string, UiLocale, string]>([
  [' romance ', 'ko', '로맨스'],
  ['로맨스', 'ja', 'ロマンス'],
  ['동양풍', 'en', 'East Asian historical'],
  ['SF', 'pt', 'Ficção científica'],
  ['bl', 'zh-Hans', 'BL'],
  ['animation', 'es', 'Animación'],
  ['ドラマ', 'de', 'Drama'],
  ['愛情', 'en', '愛情'],
  [' Slice  of life ', 'en', ' Slice  of life '],
  ['constructor', 'ko', 'constructor'],
])('the genre "%s" in the locale %s is labelled "%s"', (text, locale, label) => {
  expect(genreLabel(text, locale)).toBe(label)
})
