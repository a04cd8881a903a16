import type { WorkAsset } from '@/contract/workAssets'
import type { DraftEpisode, DraftVideo, WorkMetadata } from '@/contract/workDrafts'

type GapKind = 'missing' | 'notReady' | 'failed'

export type MediaGap = Readonly<{
  section: 'episodes' | 'videos' | 'artwork'
  /** Position in the list; -1 for artwork. */
  index: number
  gap: GapKind
  media: 'video' | 'image'
}>

type MediaItem = Readonly<Pick<DraftEpisode & DraftVideo, 'hidden' | 'videoAssetId' | 'thumbnailAssetId'>>

type MediaDraft = Readonly<{
  metadata: Readonly<Pick<WorkMetadata, 'heroAssetId' | 'posterAssetId'>>
  episodes: readonly MediaItem[]
  videos: readonly MediaItem[]
}>

export type MediaAsset = Readonly<Pick<WorkAsset, 'id' | 'status' | 'durationSeconds' | 'width' | 'height'>>

/**
 * Returns the draft's missing videos, and its videos and images that have failed or are not ready: at most
 * one for each episode or video, and one for the hero image and poster.
 */
export function submitMediaGaps(draft: MediaDraft, assets: readonly MediaAsset[]): MediaGap[] {
  const byId = new Map(assets.map(asset => [asset.id, asset]))

  /** An id that `assets` does not contain counts as not ready. */
  function statusGap(id: string): GapKind | null {
    const status = byId.get(id)?.status
    if (status === 'READY') return null
    return status === 'FAILED' ? 'failed' : 'notReady'
  }

  /** A video can only be played once its duration and size are known. */
  function videoGap(id: string): GapKind | null {
    const asset = byId.get(id)
    const isMeasured = asset?.durationSeconds && asset.width && asset.height
    return statusGap(id) ?? (isMeasured ? null : 'notReady')
  }

  function itemGap({ hidden, videoAssetId, thumbnailAssetId }: MediaItem) {
    // A hidden item needs no video.
    const videoProblem = hidden ? null : videoAssetId ? videoGap(videoAssetId) : 'missing'
    const imageProblem = thumbnailAssetId ? statusGap(thumbnailAssetId) : null
    // A converting video does not block the review request, so the image's problem is reported instead.
    if (videoProblem && (videoProblem !== 'notReady' || !imageProblem))
      return { gap: videoProblem, media: 'video' as const }
    return imageProblem && { gap: imageProblem, media: 'image' as const }
  }

  const gapsOf = (section: 'episodes' | 'videos'): MediaGap[] =>
    draft[section].flatMap((item, index) => {
      const gap = itemGap(item)
      return gap ? { section, index, ...gap } : []
    })

  const { heroAssetId, posterAssetId } = draft.metadata
  const artworkGap = [heroAssetId, posterAssetId].map(id => id && statusGap(id)).find(Boolean)
  return [
    ...gapsOf('episodes'),
    ...gapsOf('videos'),
    ...(artworkGap
      ? [{ section: 'artwork' as const, index: -1, gap: artworkGap, media: 'image' as const }]
      : []),
  ]
}

/** True for a converting video, which does not block the review request. */
export const schedulableGap = ({ media, gap }: Pick<MediaGap, 'media' | 'gap'>): boolean =>
  media === 'video' && gap === 'notReady'
