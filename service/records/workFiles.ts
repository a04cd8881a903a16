import type { WorkAsset } from '@/contract/workAssets'
import { sampleId } from '../content/sampleId'
import type { SampleSeries, SampleShort, SampleVideo, VideoName } from '../content/types'
import { filmOf } from '../content/videos'
import type { World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'
import { mediaUrl } from './reader'
import { shelvesOf } from './shelves'
import { filesOf } from './uploads'

/** A file in a work's library. `film` is null unless it is a playable video. */
export interface WorkFile {
  asset: WorkAsset
  film: VideoName | SampleVideo | null
}

export const uploadOwner = (workId: string) => `work ${workId}`

export const pictureId = (workId: string, file: string) => sampleId('picture', workId, file)
export const filmId = (workId: string, { mp4 }: SampleVideo) => sampleId('film', workId, mp4)

const nameOf = (file: string) => file.split('/').slice(-1).join()

/** Describes a sample picture as if it had been uploaded. */
export const pictureAsset = (id: string, file: string): WorkAsset => ({
  id,
  kind: 'IMAGE',
  status: 'READY',
  displayName: nameOf(file),
  errorCode: null,
  width: null,
  height: null,
  durationSeconds: null,
  hasAudio: null,
  sourceAssetId: sampleId('source', id),
  previewUrl: mediaUrl(file),
})

const picture = (workId: string, file: string): WorkFile => ({
  asset: pictureAsset(pictureId(workId, file), file),
  film: null,
})

function film(workId: string, name: VideoName | SampleVideo): WorkFile {
  const { mp4, width, height, durationSeconds } = filmOf(name)
  const asset: WorkAsset = {
    id: filmId(workId, filmOf(name)),
    kind: 'VIDEO',
    status: 'READY',
    displayName: nameOf(mp4),
    errorCode: null,
    width,
    height,
    durationSeconds,
    hasAudio: true,
    sourceAssetId: null,
    previewUrl: mediaUrl(mp4),
    previewSourceKind: 'DIRECT',
  }
  return { asset, film: name }
}

function filesOfSample(work: SampleSeries, shorts: readonly SampleShort[]): WorkFile[] {
  const items = [...work.episodes, ...work.specials, ...shorts.filter(({ seriesId }) => seriesId === work.id)]
  return [
    ...[...new Set(items.map(({ video }) => video))].map(name => film(work.id, name)),
    ...[...new Set([work.poster, work.hero, ...items.map(({ thumbnail }) => thumbnail)])].map(file =>
      picture(work.id, file),
    ),
  ]
}

/** The files of all sample works, by work id. */
const sampleFiles = perWorld(world => {
  const { series, shorts } = shelvesOf(world)
  return new Map(series.map(work => [work.id, filesOfSample(work, shorts)]))
})

const uploadedFilm = (asset: WorkAsset): SampleVideo => ({
  mp4: asset.previewUrl ?? '',
  hls: '',
  durationSeconds: asset.durationSeconds ?? 0,
  width: asset.width ?? 0,
  height: asset.height ?? 0,
  subtitles: [],
})

/** Returns all files that a work's episodes, videos and covers can use. */
export const libraryOf = (world: World, workId: string): WorkFile[] => [
  ...filesOf(world, uploadOwner(workId)).map(asset => ({
    asset,
    film: asset.kind === 'VIDEO' && asset.status === 'READY' ? uploadedFilm(asset) : null,
  })),
  ...(sampleFiles(world).get(workId) ?? []),
]
