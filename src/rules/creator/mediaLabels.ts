import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'
import { mediaFailureNote, type MediaLimits } from '../studio/mediaNotes'

/**
 * In English, the labels are the codes themselves, because guides and messages for creators use the codes.
 */
const KINDS: ReadonlyMap<string, Phrase> = new Map([
  [
    'IMAGE',
    {
      en: 'IMAGE',
      ko: '이미지',
      ja: '画像',
      'zh-Hant': '圖片',
      'zh-Hans': '图片',
      pt: 'Imagem',
      es: 'Imagen',
    },
  ],
  [
    'VIDEO',
    { en: 'VIDEO', ko: '영상', ja: '動画', 'zh-Hant': '影片', 'zh-Hans': '视频', pt: 'Vídeo', es: 'Video' },
  ],
  [
    'SUBTITLE',
    {
      en: 'SUBTITLE',
      ko: '자막',
      ja: '字幕',
      'zh-Hant': '字幕',
      'zh-Hans': '字幕',
      pt: 'Legendas',
      es: 'Subtítulos',
    },
  ],
])

const STATUSES: ReadonlyMap<string, Phrase> = new Map([
  [
    'READY',
    {
      en: 'READY',
      ko: '준비 완료',
      ja: '準備完了',
      'zh-Hant': '已就緒',
      'zh-Hans': '已就绪',
      pt: 'Pronto',
      es: 'Listo',
    },
  ],
  [
    'UPLOADED',
    {
      en: 'UPLOADED',
      ko: '업로드됨',
      ja: 'アップロード済み',
      'zh-Hant': '已上傳',
      'zh-Hans': '已上传',
      pt: 'Enviado',
      es: 'Subido',
    },
  ],
  [
    'PROCESSING',
    {
      en: 'PROCESSING',
      ko: '처리 중',
      ja: '処理中',
      'zh-Hant': '處理中',
      'zh-Hans': '处理中',
      pt: 'Em processamento',
      es: 'En proceso',
    },
  ],
  [
    'FAILED',
    { en: 'FAILED', ko: '실패', ja: '失敗', 'zh-Hant': '失敗', 'zh-Hans': '失败', pt: 'Falhou', es: 'Falló' },
  ],
  [
    'REJECTED',
    {
      en: 'REJECTED',
      ko: '거부됨',
      ja: '拒否',
      'zh-Hant': '已拒絕',
      'zh-Hans': '已拒绝',
      pt: 'Recusado',
      es: 'Rechazado',
    },
  ],
  [
    'UPLOADING',
    {
      en: 'UPLOADING',
      ko: '올리는 중',
      ja: 'アップロード中',
      'zh-Hant': '上傳中',
      'zh-Hans': '上传中',
      pt: 'Enviando',
      es: 'Subiendo',
    },
  ],
  [
    'ABORTED',
    {
      en: 'ABORTED',
      ko: '취소됨',
      ja: 'キャンセル済み',
      'zh-Hant': '已取消',
      'zh-Hans': '已取消',
      pt: 'Cancelado',
      es: 'Cancelado',
    },
  ],
])

/** Returns the code itself if it has no label. */
function label(words: ReadonlyMap<string, Phrase>, code: string, locale: UiLocale): string {
  const row = words.get(code)
  return row ? phrase(row, locale) : code
}

export const mediaKindLabel = (kind: string, locale: UiLocale) => label(KINDS, kind, locale)
export const mediaStatusLabel = (status: string, locale: UiLocale) => label(STATUSES, status, locale)

/** Explains a file's error code. In English, returns the code itself, as `mediaStatusLabel` does. */
export const mediaErrorLabel = (kind: string, errorCode: string, limits: MediaLimits, locale: UiLocale) =>
  locale === 'en' ? errorCode : mediaFailureNote(kind, errorCode, limits, locale)
