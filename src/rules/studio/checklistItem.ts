import type { DraftEpisode, DraftVideo, WorkMetadata } from '@/contract/workDrafts'

export type CheckId =
  | 'title'
  | 'rating'
  | 'episode-video'
  | 'episode-title'
  | 'synopsis'
  | 'added-videos'
  | 'artwork'
  | 'trailer'
  | 'clips'
  | 'specials'
  | 'thumbnails'
  | 'artwork-optional'

type CheckState = 'done' | 'missing' | 'failed' | 'busy'

export type ChecklistItem = Readonly<{
  id: CheckId
  /** True when the work cannot be submitted for review without this item. */
  required: boolean
  state: CheckState
  /**
   * True while the service converts a video. The creator can already request the review. The request is then
   * sent automatically after the conversion.
   */
  processing?: true
  /** `fieldIssueKey` of the field that opens when the creator presses the item. */
  target: string
  label: string
  detail: string
}>

export type CheckedEpisode = Readonly<
  Pick<DraftEpisode, 'title' | 'videoAssetId' | 'thumbnailAssetId' | 'hidden'> &
    Partial<Pick<DraftEpisode, 'number'>>
>

export type CheckedDraft = Readonly<{
  metadata: Readonly<
    Pick<WorkMetadata, 'title' | 'synopsis' | 'heroAssetId' | 'posterAssetId'> &
      Partial<Pick<WorkMetadata, 'rating'>>
  >
  episodes: readonly CheckedEpisode[]
  videos: readonly Readonly<
    Pick<DraftVideo, 'kind' | 'title' | 'videoAssetId' | 'thumbnailAssetId' | 'hidden'>
  >[]
}>

export const CHECK_STATE_BY_MEDIA_GAP = { missing: 'missing', notReady: 'busy', failed: 'failed' } as const

export const doneOrMissing = (done: boolean): CheckState => (done ? 'done' : 'missing')

export const isBlank = (text: string) => text.trim() === ''

export const lacksVideo = (item: Readonly<Pick<DraftEpisode, 'hidden' | 'videoAssetId'>>) =>
  !item.hidden && !item.videoAssetId
