import type { UiLocale } from '@/copy/locales'
import { slugifyTitle } from '@/contract/workDrafts'
import { phrase, type Phrase } from '../phrase'

/** Returns a random temporary slug for a title without Latin letters, such as a Korean one. */
export const borrowedSlug = (random: () => number = Math.random): string =>
  `work-${Array.from({ length: 6 }, () => Math.floor(random() * 36).toString(36)).join('')}`

export const autoSlug = (title: string, fallback: string): string =>
  slugifyTitle(title) || (title.trim() ? fallback : '')

const TEMPORARY_SLUG_NOTE: Phrase = {
  en: 'This title cannot be spelled as an English address, so a temporary one was made. You can change it to an English one.',
  ko: '이 제목은 영문 주소로 쓸 수 없어서 임시 주소를 만들었어요. 원하는 영문 주소로 바꿀 수 있어요.',
  ja: 'このタイトルは英字のアドレスにできないため、仮のアドレスを作成しました。英字のアドレスに変更できます。',
  'zh-Hant': '這個標題無法拼成英文網址，因此建立了暫時的網址。你可以改成英文網址。',
  'zh-Hans': '这个标题无法拼成英文网址，因此生成了临时网址。你可以改成英文网址。',
  pt: 'Este título não pode ser escrito como endereço em inglês, então criamos um temporário. Você pode trocá-lo por um em inglês.',
  es: 'Este título no se puede escribir como dirección en inglés, así que creamos una temporal. Puedes cambiarla por una en inglés.',
}

export const borrowedSlugNote = (locale: UiLocale): string => phrase(TEMPORARY_SLUG_NOTE, locale)
