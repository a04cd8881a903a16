import { randomUUID } from 'node:crypto'
import type { OperationId } from '@/contract/endpoints'
import { metadataGaps, slugifyTitle } from '@/contract/workDrafts'
import { borrowedSlug } from '@/rules/studio/slugs'
import { initialMetadata } from '@/rules/studio/workDraft'
import { isApproved } from '@/rules/studio/workStage'
import { notFound, HttpError } from '../http/httpError'
import { previewOf, publishToCatalog, removeFromCatalog } from '../records/publishWork'
import {
  findStudioWork,
  newWork,
  studioWorks,
  studioWorksOf,
  toStudioWork,
  type StoredWork,
} from '../records/studioWorks'
import { roleIn } from '../records/team'
import { shortVideo, specialVideo } from '../records/videos'
import { filesForWork } from '../records/workFiles'
import { workDetail } from '../records/works'
import type { World } from '../world/createWorld'
import { pathParam, signedIn, type OperationCall, type Handlers } from './handler'

type StudioCall = Pick<OperationCall<OperationId>, 'account' | 'params' | 'world'>

const forbidden = () => new HttpError(403, 'CHANNEL_FORBIDDEN', 'This channel is somebody else’s.')

/** Throws unless the person owns or edits the channel. `ownerOnly` also excludes editors. */
function checkRole(call: StudioCall, channelId: string, { ownerOnly = false } = {}) {
  const role = roleIn(signedIn(call), { id: channelId })
  if (role !== 'OWNER' && (ownerOnly || role !== 'EDITOR')) throw forbidden()
}

/** Returns the work in the request's path. Throws unless the person may edit it. */
export function requireEditableWork(call: StudioCall, { ownerOnly = false } = {}): StoredWork {
  const work = findStudioWork(call.world, pathParam(call, 'id'))
  if (!work) throw notFound('WORK_NOT_FOUND')
  checkRole(call, work.channelId, { ownerOnly })
  return work
}

function checkVersion(work: StoredWork, version: number) {
  if (work.version !== version) {
    throw new HttpError(409, 'DRAFT_VERSION_CONFLICT', 'Somebody has saved a newer draft.')
  }
}

function checkSlug(world: World, id: string | null, slug: string) {
  const isTaken = studioWorks(world).some(work => work.id !== id && work.payload.metadata.slug === slug)
  if (!isTaken) return
  throw new HttpError(409, 'WORK_SLUG_UNAVAILABLE', 'This address belongs to another work.', {
    issues: [{ path: ['metadata', 'slug'], code: 'custom', message: 'WORK_SLUG_UNAVAILABLE' }],
  })
}

const withId = <Item extends { id?: string | undefined }>(item: Item) => ({
  ...item,
  id: item.id ?? randomUUID(),
})

/** Throws if the work can't be submitted for review, because details or videos are missing. */
function checkComplete(world: World, { id, payload }: StoredWork) {
  const issues = metadataGaps(payload.metadata)
  if (issues.length > 0) {
    throw new HttpError(409, 'WORK_METADATA_INCOMPLETE', 'Some details are missing.', { issues })
  }
  const items = [...payload.episodes, ...payload.videos]
  if (items.length === 0) throw new HttpError(409, 'WORK_EPISODES_REQUIRED', 'There is nothing to review.')
  const playableIds = new Set(filesForWork(world, id).flatMap(({ asset, video }) => (video ? asset.id : [])))
  if (items.some(({ videoAssetId }) => !playableIds.has(videoAssetId ?? ''))) {
    throw new HttpError(409, 'CONTENT_ASSET_NOT_READY', 'An episode or a video has no film yet.')
  }
}

export const studioWorkHandlers: Handlers = {
  studioWorks: call => {
    const channelId = pathParam(call, 'id')
    checkRole(call, channelId)
    return studioWorksOf(call.world, channelId).map(toStudioWork)
  },
  createDraftWork: call => {
    const channelId = pathParam(call, 'id')
    checkRole(call, channelId)
    const { body, world } = call
    const slug = body.slug ?? (slugifyTitle(body.title) || borrowedSlug())
    checkSlug(world, null, slug)
    const work = newWork(channelId, {
      ...initialMetadata(),
      ...body,
      slug,
      heroAssetId: body.heroAssetId ?? null,
      posterAssetId: body.posterAssetId ?? null,
    })
    studioWorks(world).unshift(work)
    return toStudioWork(work)
  },
  studioWork: call => toStudioWork(requireEditableWork(call)),

  workPreview: call => {
    const work = requireEditableWork(call)
    const { series, shorts } = previewOf(call.world, work)
    const { version, status, publishedVersion, requestedVersion, review } = work
    return {
      detail: workDetail(call, series),
      videos: shorts.map(short => shortVideo(call, series, short)),
      specials: series.specials.map(special =>
        specialVideo(call, series, { ...special, releasedOn: special.releasedOn ?? 0 }),
      ),
      draft: { version, status, publishedVersion, requestedVersion, review },
    }
  },

  saveDraftWork: call => {
    const work = requireEditableWork(call)
    const { expectedVersion, metadata, episodes, videos } = call.body
    checkVersion(work, expectedVersion)
    checkSlug(call.world, work.id, metadata.slug)
    Object.assign(work, {
      payload: { metadata, episodes: episodes.map(withId), videos: videos.map(withId) },
      version: work.version + 1,
      // The review was requested for the previous version, so saving a new version cancels it.
      review: null,
      requestedVersion: null,
      requestedAt: null,
      status: work.status === 'IN_REVIEW' ? 'DRAFT' : work.status,
    })
    return toStudioWork(work)
  },
  submitDraftWork: call => {
    const work = requireEditableWork(call)
    checkVersion(work, call.body.version)
    checkComplete(call.world, work)
    Object.assign(work, {
      requestedVersion: work.version,
      requestedAt: call.world.clock(),
      status: work.status === 'DRAFT' ? 'IN_REVIEW' : work.status,
    })
    return toStudioWork(work)
  },
  publishDraftWork: call => {
    const work = requireEditableWork(call, { ownerOnly: true })
    checkVersion(work, call.body.version)
    if (work.publishedVersion === null && !isApproved(work)) {
      throw new HttpError(409, 'REVIEW_REQUIRED', 'This version needs a review first.')
    }
    checkComplete(call.world, work)
    Object.assign(work, {
      status: 'PUBLISHED',
      publishedVersion: work.version,
      publishedAt: call.world.clock(),
      publishedPayload: work.payload,
    })
    publishToCatalog(call.world, work)
    return toStudioWork(work)
  },
  pauseDraftWork: call => {
    const work = requireEditableWork(call, { ownerOnly: true })
    if (work.status !== 'PUBLISHED') {
      throw new HttpError(409, 'WORK_PAUSE_NOT_PUBLISHED', 'Only a published work can be paused.')
    }
    work.status = 'PAUSED'
    removeFromCatalog(call.world, work.id)
    return toStudioWork(work)
  },
}
