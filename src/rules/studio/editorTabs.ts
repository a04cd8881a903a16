import type { WorkAsset } from '@/contract/workAssets'
import type { UiLocale } from '@/copy/locales'
import type { DraftEpisode, WorkMetadata } from '@/contract/workDrafts'
import { phrase, type Phrase } from '../phrase'
import { FIELD_LABELS } from './fieldLabels'

export type EditorTab = 'details' | 'episodes' | 'videos' | 'media' | 'products'

export const EDITOR_TABS: readonly EditorTab[] = Object.freeze([
  'details',
  'episodes',
  'videos',
  'media',
  'products',
])

const TAB_LABELS: Readonly<Record<EditorTab, Phrase>> = {
  details: {
    en: 'Details',
    ko: '작품 정보',
    ja: '作品情報',
    'zh-Hant': '作品資訊',
    'zh-Hans': '作品信息',
    pt: 'Detalhes',
    es: 'Detalles',
  },
  episodes: FIELD_LABELS.episodes,
  videos: FIELD_LABELS.videos,
  media: {
    en: 'Media',
    ko: '미디어',
    ja: 'メディア',
    'zh-Hant': '媒體',
    'zh-Hans': '媒体',
    pt: 'Mídia',
    es: 'Archivos multimedia',
  },
  products: {
    en: 'Access products',
    ko: '유료 설정',
    ja: '有料設定',
    'zh-Hant': '付費設定',
    'zh-Hans': '付费设置',
    pt: 'Episódios pagos',
    es: 'Episodios de pago',
  },
}

export const editorTabLabel = (tab: EditorTab, locale: UiLocale): string => phrase(TAB_LABELS[tab], locale)

export const editorTabsFor = ({
  editable,
  pricingReady,
}: Readonly<{ editable: boolean; pricingReady: boolean }>): EditorTab[] =>
  EDITOR_TABS.filter(tab => (tab !== 'media' || editable) && (tab !== 'products' || pricingReady))

const ISSUE_TABS: ReadonlyMap<string | undefined, EditorTab> = new Map([
  ['metadata', 'details'],
  ['episodes', 'episodes'],
  ['videos', 'videos'],
])

/** Returns the tab that shows the issue's field, or null if none does. */
export const editorTabOfIssue = (key: string): EditorTab | null => ISSUE_TABS.get(key.split('.')[0]) ?? null

/** Counts the issues on each tab. Tabs without issues are left out. */
export function editorTabIssueCounts(keys: readonly string[]): Partial<Record<EditorTab, number>> {
  const counts: Partial<Record<EditorTab, number>> = {}
  for (const key of keys) {
    const tab = editorTabOfIssue(key)
    if (tab) counts[tab] = (counts[tab] ?? 0) + 1
  }
  return counts
}

/** The steps for adding the first episode to a work. Each step is done on the editor tab of the same name. */
export type FirstEpisodeStep = 'details' | 'media' | 'episodes'

export const FIRST_EPISODE_STEPS: readonly FirstEpisodeStep[] = Object.freeze([
  'details',
  'media',
  'episodes',
])

const STEP_LABELS: Readonly<Record<FirstEpisodeStep, Phrase>> = {
  details: {
    en: 'Fill in the work details',
    ko: '작품 정보 입력',
    ja: '作品情報を入力',
    'zh-Hant': '填寫作品資訊',
    'zh-Hans': '填写作品信息',
    pt: 'Preencher os detalhes da obra',
    es: 'Completar los detalles de la obra',
  },
  media: {
    en: 'Upload a video',
    ko: '영상 업로드',
    ja: '動画をアップロード',
    'zh-Hant': '上傳影片',
    'zh-Hans': '上传视频',
    pt: 'Enviar um vídeo',
    es: 'Subir un video',
  },
  episodes: {
    en: 'Attach the video to an episode',
    ko: '에피소드에 영상 연결',
    ja: '動画をエピソードに設定',
    'zh-Hant': '將影片加到某一集',
    'zh-Hans': '将视频添加到某一集',
    pt: 'Vincular o vídeo a um episódio',
    es: 'Vincular el video a un episodio',
  },
}

export const firstEpisodeStepLabel = (step: string, locale: UiLocale): string =>
  phrase(STEP_LABELS[FIRST_EPISODE_STEPS.find(known => known === step) ?? 'details'], locale)

type StartedDraft = Readonly<{
  metadata: Readonly<Pick<WorkMetadata, 'title' | 'slug' | 'synopsis'>>
  episodes: readonly Readonly<Pick<DraftEpisode, 'videoAssetId'>>[]
}>

export function editorStepsDone(
  { metadata, episodes }: StartedDraft,
  assets: readonly Readonly<Pick<WorkAsset, 'id' | 'kind' | 'status'>>[],
): Record<FirstEpisodeStep, boolean> {
  const readyAssets = assets.filter(asset => asset.status === 'READY')
  const readyIds = new Set<string | null>(readyAssets.map(asset => asset.id))
  return {
    details: [metadata.title, metadata.slug, metadata.synopsis].every(text => text.trim() !== ''),
    media: readyAssets.some(asset => asset.kind === 'VIDEO'),
    episodes: episodes.length > 0 && episodes.every(episode => readyIds.has(episode.videoAssetId)),
  }
}
