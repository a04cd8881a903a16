import type { Phrase } from '@/rules/phrase'
import { FIELD_LABELS } from '@/rules/studio/fieldLabels'
import { DRAFT_WORDS } from '../../draftWords'

export const EPISODE_MANIFEST_WORDS = {
  title: {
    en: 'Episode manifest',
    ko: '에피소드 목록',
    ja: 'エピソード一覧',
    'zh-Hant': '集數清單',
    'zh-Hans': '集数清单',
    pt: 'Lista de episódios',
    es: 'Lista de episodios',
  },
  addEpisode: DRAFT_WORDS.addEpisode,
  notLinked: {
    en: 'Not linked',
    ko: '연결 안 됨',
    ja: '未選択',
    'zh-Hant': '未連結',
    'zh-Hans': '未关联',
    pt: 'Não vinculado',
    es: 'Sin vincular',
  },
  episodeNumber: FIELD_LABELS.number,
  episodeTitle: DRAFT_WORDS.episodeTitle,
  video: {
    en: 'Owned video asset',
    ko: '내 영상 파일',
    ja: '自分の動画ファイル',
    'zh-Hant': '我的影片檔案',
    'zh-Hans': '我的视频文件',
    pt: 'Seu arquivo de vídeo',
    es: 'Tu archivo de video',
  },
  rightsRecord: {
    en: 'Episode rights record ID',
    ko: '에피소드 권리 기록 ID',
    ja: 'エピソードの権利記録ID',
    'zh-Hant': '集數權利紀錄 ID',
    'zh-Hans': '集数权利记录 ID',
    pt: 'ID do registro de direitos do episódio',
    es: 'ID del registro de derechos del episodio',
  },
  removeEpisode: DRAFT_WORDS.removeEpisode,
} satisfies Record<string, Phrase>
