import path from 'node:path'
import type { WorkAsset } from '@/contract/workAssets'
import { sampleId } from '../content/sampleId'
import type { SampleSeries, SampleShort, VideoFile, VideoName } from '../content/types'
import { videoFileOf } from '../content/videos'
import type { World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'
import { mediaUrl } from './reader'
import { publicCatalog } from './publicCatalog'
import { filesOf } from './uploads'

/** A file in a work's library. `video` is null unless the file is a playable video. */
export interface WorkFile {
  asset: WorkAsset
  video: VideoName | VideoFile | null
}

export const uploadOwnerKey = (workId: string) => `work ${workId}`

export const pictureAssetIdOf = (workId: string, file: string) => sampleId('picture', workId, file)
export const videoAssetIdOf = (workId: string, { mp4 }: VideoFile) => sampleId('film', workId, mp4)

/** Describes a sample picture as if it had been uploaded. */
export const pictureAsset = (id: string, file: string): WorkAsset => ({
  id,
  kind: 'IMAGE',
  status: 'READY',
  displayName: path.basename(file),
  errorCode: null,
  width: null,
  height: null,
  durationSeconds: null,
  hasAudio: null,
  sourceAssetId: sampleId('source', id),
  previewUrl: mediaUrl(file),
})

const pictureWorkFile = (workId: string, file: string): WorkFile => ({
  asset: pictureAsset(pictureAssetIdOf(workId, file), file),
  video: null,
})

function videoWorkFile(workId: string, video: VideoName | VideoFile): WorkFile {
  const { mp4, width, height, durationSeconds } = videoFileOf(video)
  const asset: WorkAsset = {
    id: videoAssetIdOf(workId, videoFileOf(video)),
    kind: 'VIDEO',
    status: 'READY',
    displayName: path.basename(mp4),
    errorCode: null,
    width,
    height,
    durationSeconds,
    hasAudio: true,
    sourceAssetId: null,
    previewUrl: mediaUrl(mp4),
    previewSourceKind: 'DIRECT',
  }
  return { asset, video }
}

function filesOfSample(work: SampleSeries, shorts: readonly SampleShort[]): WorkFile[] {
  const items = [...work.episodes, ...work.specials, ...shorts.filter(({ seriesId }) => seriesId === work.id)]
  return [
    ...[...new Set(items.map(({ video }) => video))].map(video => videoWorkFile(work.id, video)),
    ...[...new Set([work.poster, work.hero, ...items.map(({ thumbnail }) => thumbnail)])].map(file =>
      pictureWorkFile(work.id, file),
    ),
  ]
}

/** The files of all sample works, by work id. */
const sampleFiles = perWorld(world => {
  const { series, shorts } = publicCatalog(world)
  return new Map(series.map(work => [work.id, filesOfSample(work, shorts)]))
})

const uploadedVideo = (asset: WorkAsset): VideoFile => ({
  mp4: asset.previewUrl ?? '',
  hls: '',
  durationSeconds: asset.durationSeconds ?? 0,
  width: asset.width ?? 0,
  height: asset.height ?? 0,
  subtitles: [],
})

/** Returns all files that a work's episodes, videos and covers can use. */
export const filesForWork = (world: World, workId: string): WorkFile[] => [
  ...filesOf(world, uploadOwnerKey(workId)).map(asset => ({
    asset,
    video: asset.kind === 'VIDEO' && asset.status === 'READY' ? uploadedVideo(asset) : null,
  })),
  ...(sampleFiles(world).get(workId) ?? []),
]
