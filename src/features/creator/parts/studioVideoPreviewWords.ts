import type { Phrase } from '@/rules/phrase'

export const STUDIO_VIDEO_PREVIEW_WORDS = {
  closePreview: {
    en: 'Close preview',
    ko: '미리보기 닫기',
    ja: 'プレビューを閉じる',
    'zh-Hant': '關閉預覽',
    'zh-Hans': '关闭预览',
    pt: 'Fechar a prévia',
    es: 'Cerrar la vista previa',
  },
  unable: {
    en: 'Unable to load video preview. Check your access and try again.',
    ko: '영상 미리보기를 불러오지 못했습니다. 권한을 확인하고 다시 시도하세요.',
    ja: '動画プレビューを読み込めませんでした。権限を確認して、もう一度お試しください。',
    'zh-Hant': '無法載入影片預覽。請確認你的權限後再試一次。',
    'zh-Hans': '无法加载视频预览。请确认你的权限后重试。',
    pt: 'Não foi possível carregar a prévia do vídeo. Verifique seu acesso e tente novamente.',
    es: 'No se pudo cargar la vista previa del video. Comprueba tu acceso e inténtalo de nuevo.',
  },
  retryPreview: {
    en: 'Retry preview',
    ko: '미리보기 다시 시도',
    ja: 'プレビューを再試行',
    'zh-Hant': '重新載入預覽',
    'zh-Hans': '重试预览',
    pt: 'Tentar a prévia novamente',
    es: 'Reintentar la vista previa',
  },
  loadPreview: {
    en: 'Load preview',
    ko: '미리보기 불러오기',
    ja: 'プレビューを読み込む',
    'zh-Hant': '載入預覽',
    'zh-Hans': '加载预览',
    pt: 'Carregar a prévia',
    es: 'Cargar la vista previa',
  },
  preview: {
    en: '{name} preview',
    ko: '{name} 미리보기',
    ja: '{name}のプレビュー',
    'zh-Hant': '{name} 預覽',
    'zh-Hans': '{name} 预览',
    pt: 'Prévia de {name}',
    es: 'Vista previa de {name}',
  },
} satisfies Record<string, Phrase>
