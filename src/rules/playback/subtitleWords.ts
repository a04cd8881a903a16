import type { Phrase } from '@/rules/phrase'

export const SUBTITLE_WORDS = {
  subtitles: {
    en: 'Subtitles',
    ko: '자막',
    ja: '字幕',
    'zh-Hant': '字幕',
    'zh-Hans': '字幕',
    pt: 'Legendas',
    es: 'Subtítulos',
  },
  unavailable: {
    en: 'Subtitles unavailable',
    ko: '자막 없음',
    ja: '字幕はありません',
    'zh-Hant': '沒有字幕',
    'zh-Hans': '没有字幕',
    pt: 'Legendas indisponíveis',
    es: 'Subtítulos no disponibles',
  },
  failed: {
    en: 'Subtitles could not load. Video playback continues.',
    ko: '자막을 불러오지 못했어요. 영상은 계속 재생돼요.',
    ja: '字幕を読み込めませんでした。動画の再生は続きます。',
    'zh-Hant': '無法載入字幕，影片會繼續播放。',
    'zh-Hans': '无法加载字幕，视频会继续播放。',
    pt: 'Não foi possível carregar as legendas. O vídeo continua.',
    es: 'No se pudieron cargar los subtítulos. El video continúa.',
  },
  missing: {
    en: 'No {language} subtitles for this episode',
    ko: '이 에피소드에는 {language} 자막이 없어요',
    ja: 'このエピソードに{language}の字幕はありません',
    'zh-Hant': '這一集沒有{language}字幕',
    'zh-Hans': '这一集没有{language}字幕',
    pt: 'Este episódio não tem legendas em {language}',
    es: 'Este episodio no tiene subtítulos en {language}',
  },
} as const satisfies Readonly<Record<string, Phrase>>
