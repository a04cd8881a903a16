import type { TextFunction } from '@/copy/inline'
import type { WordRow } from '@/rules/episodes/episodeNames'

/** Creators read the English codes in guides and messages, so English shows them as they are. */
const KINDS: ReadonlyMap<string, WordRow> = new Map([
  [
    'IMAGE',
    ['IMAGE', '이미지', '画像', { 'zh-Hant': '圖片', 'zh-Hans': '图片', pt: 'Imagem', es: 'Imagen' }],
  ],
  ['VIDEO', ['VIDEO', '영상', '動画', { 'zh-Hant': '影片', 'zh-Hans': '视频', pt: 'Vídeo', es: 'Video' }]],
  [
    'SUBTITLE',
    ['SUBTITLE', '자막', '字幕', { 'zh-Hant': '字幕', 'zh-Hans': '字幕', pt: 'Legendas', es: 'Subtítulos' }],
  ],
])

const STATUSES: ReadonlyMap<string, WordRow> = new Map([
  [
    'READY',
    [
      'READY',
      '준비 완료',
      '準備完了',
      { 'zh-Hant': '已就緒', 'zh-Hans': '已就绪', pt: 'Pronto', es: 'Listo' },
    ],
  ],
  [
    'UPLOADED',
    [
      'UPLOADED',
      '업로드됨',
      'アップロード済み',
      { 'zh-Hant': '已上傳', 'zh-Hans': '已上传', pt: 'Enviado', es: 'Subido' },
    ],
  ],
  [
    'PROCESSING',
    [
      'PROCESSING',
      '처리 중',
      '処理中',
      { 'zh-Hant': '處理中', 'zh-Hans': '处理中', pt: 'Em processamento', es: 'En proceso' },
    ],
  ],
  ['FAILED', ['FAILED', '실패', '失敗', { 'zh-Hant': '失敗', 'zh-Hans': '失败', pt: 'Falhou', es: 'Falló' }]],
  [
    'REJECTED',
    [
      'REJECTED',
      '거부됨',
      '拒否',
      { 'zh-Hant': '已拒絕', 'zh-Hans': '已拒绝', pt: 'Recusado', es: 'Rechazado' },
    ],
  ],
  [
    'UPLOADING',
    [
      'UPLOADING',
      '올리는 중',
      'アップロード中',
      { 'zh-Hant': '上傳中', 'zh-Hans': '上传中', pt: 'Enviando', es: 'Subiendo' },
    ],
  ],
  [
    'ABORTED',
    [
      'ABORTED',
      '취소됨',
      'キャンセル済み',
      { 'zh-Hant': '已取消', 'zh-Hans': '已取消', pt: 'Cancelado', es: 'Cancelado' },
    ],
  ],
])

/** A code without a word stands for itself. */
function label(words: ReadonlyMap<string, WordRow>, code: string, t: TextFunction): string {
  const row = words.get(code)
  return row ? t(...row) : code
}

export const mediaKindLabel = (kind: string, t: TextFunction) => label(KINDS, kind, t)
export const mediaStatusLabel = (status: string, t: TextFunction) => label(STATUSES, status, t)
