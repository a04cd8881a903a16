import type { Phrase } from '@/rules/phrase'

export const METADATA_TRANSLATION_CONTROLS_WORDS = {
  title: {
    en: 'Metadata translation',
    ko: '제목·소개 번역',
    ja: 'タイトルと紹介の翻訳',
    'zh-Hant': '標題與簡介翻譯',
    'zh-Hans': '标题与简介翻译',
    pt: 'Tradução de títulos e descrições',
    es: 'Traducción de títulos y descripciones',
  },
  about: {
    en: 'These settings apply to titles and descriptions, not subtitles. Save channel to apply.',
    ko: '제목과 소개의 설정이며 자막 설정과 별개예요. 채널을 저장하면 적용돼요.',
    ja: 'タイトルと紹介の設定で、字幕には影響しません。チャンネルを保存すると適用されます。',
    'zh-Hant': '這些設定適用於標題和簡介，不影響字幕。儲存頻道後生效。',
    'zh-Hans': '这些设置适用于标题和简介，不影响字幕。保存频道后生效。',
    pt: 'Estas opções valem para títulos e descrições, não para legendas. Salve o canal para aplicar.',
    es: 'Estas opciones se aplican a títulos y descripciones, no a los subtítulos. Guarda el canal para aplicarlas.',
  },
  automatic: {
    en: 'Automatically translate titles and descriptions',
    ko: '제목과 소개 자동 번역',
    ja: 'タイトルと紹介を自動翻訳する',
    'zh-Hant': '自動翻譯標題和簡介',
    'zh-Hans': '自动翻译标题和简介',
    pt: 'Traduzir títulos e descrições automaticamente',
    es: 'Traducir títulos y descripciones automáticamente',
  },
  review: {
    en: 'Review metadata translations before publication',
    ko: '제목·소개 번역 공개 전 검토',
    ja: 'タイトルと紹介の翻訳を公開前に確認する',
    'zh-Hant': '公開前先審核標題和簡介的翻譯',
    'zh-Hans': '公开前先审核标题和简介的翻译',
    pt: 'Revisar as traduções de títulos e descrições antes de publicar',
    es: 'Revisar las traducciones de títulos y descripciones antes de publicarlas',
  },
} satisfies Record<string, Phrase>
