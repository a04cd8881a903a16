import type { Phrase } from '@/rules/phrase'

/** Texts on cards, apart from the names of works. */
export const cardWords = {
  ranked: {
    en: 'No. {rank}: {title}',
    ko: '{rank}위: {title}',
    ja: '{rank}位：{title}',
    'zh-Hant': '第 {rank} 名：{title}',
    'zh-Hans': '第 {rank} 名：{title}',
    pt: 'Nº {rank}: {title}',
    es: 'N.º {rank}: {title}',
  },
} as const satisfies Record<string, Phrase>
