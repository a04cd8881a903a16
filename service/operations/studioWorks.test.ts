import { readFileSync } from 'node:fs'
import path from 'node:path'
import type { OperationId } from '@/contract/endpoints'
import type { StudioWork } from '@/contract/studioWorks'
import { saveDraftInput } from '@/contract/workDrafts'
import { draftSaveRequest, initialMetadata } from '@/rules/studio/workDraft'
import { channels } from '../content/catalog'
import { addUpload } from '../records/uploads'
import { uploadOwnerKey } from '../records/workFiles'
import { createWorld } from '../world/createWorld'
import type { OperationCall, Handler } from './handler'
import { handlers } from './handlers'

const channel = channels.find(({ slug }) => slug === 'odd-socks')
const film = readFileSync(path.join(__dirname, '../content/media/videos/classroom.mp4'))

/**
 * Returns `ask`, which calls operations as the sample creator, and `advanceTime`, which moves the service's clock
 * forward.
 */
function openStudio() {
  let now = Date.now()
  const world = createWorld(() => now)
  const account = world.getOrCreateAccount({
    id: 'jun',
    email: 'creator@vorda.example',
    name: 'Jun',
    emailVerified: true,
    createdAt: new Date(),
  })
  const ask = async <Id extends OperationId>(operation: Id, call: Partial<OperationCall<Id>>) => {
    const handler: Handler<Id> | undefined = handlers[operation]
    if (!handler) throw new Error(`${operation} is not answered.`)
    return handler({
      world,
      account,
      locale: 'en',
      params: {},
      query: {},
      body: undefined,
      ...call,
    } as OperationCall<Id>)
  }
  return { ask, world, advanceTime: (ms: number) => void (now += ms) }
}

test('viewers see a new work after its review and publication, but not while it is paused', async () => {
  const { ask, world, advanceTime } = openStudio()
  const metadata = {
    ...initialMetadata('en'),
    title: 'Night Bus',
    slug: 'night-bus',
    synopsis: 'It never stops.',
    rating: '12+',
  }
  const made = (await ask('createDraftWork', {
    params: { id: channel?.id ?? '' },
    body: metadata,
  })) as StudioWork
  const params = { id: made.id }
  const upload = { owner: uploadOwnerKey(made.id), displayName: 'one.mp4', type: 'video/mp4' }
  const { id: videoAssetId } = await addUpload(world, upload, film)
  advanceTime(10_000)

  const tomorrow = new Date(world.clock() + 86_400_000).toISOString()
  const episode = (number: number, free: boolean, releaseAt: string | null) => ({
    number,
    free,
    releaseAt,
    videoAssetId,
    title: `Stop ${number}`,
    description: '',
    thumbnailAssetId: null,
  })
  const episodes = [episode(1, true, null), episode(2, false, null), episode(3, false, tomorrow)]
  const save = { params, body: saveDraftInput.parse(draftSaveRequest(made, { ...made.payload, episodes })) }
  const { version, payload } = (await ask('saveDraftWork', save)) as StudioWork
  await expect(ask('saveDraftWork', save)).rejects.toMatchObject({ code: 'DRAFT_VERSION_CONFLICT' })
  await expect(ask('publishDraftWork', { params, body: { version } })).rejects.toMatchObject({
    code: 'REVIEW_REQUIRED',
  })

  await ask('submitDraftWork', { params, body: { version } })
  advanceTime(10_000)
  const price = {
    title: 'Stop 2',
    coins: 120,
    unit: 'EPISODE' as const,
    episodeIds: [payload.episodes[1]?.id ?? ''],
    accessDurationDays: null,
    expectedOfferVersion: 0,
    expectedDraftVersion: version,
  }
  const offer = await ask('saveAccessProduct', { params, body: price })
  expect(await ask('saveAccessProduct', { params, body: price })).toEqual(offer)
  await ask('publishDraftWork', { params, body: { version } })

  const detail = await ask('work', { params: { slug: 'night-bus' } })
  expect(detail.episodes.map(({ access }) => [access.state, access.priceCoins])).toEqual([
    ['FREE', undefined],
    ['LOCKED', 120],
    ['COMING_SOON', undefined],
  ])
  expect(detail.episodes[0]?.durationSeconds).toBeCloseTo(30, 0)

  const undated = payload.episodes.map(one => ({ ...one, releaseAt: null }))
  const body = saveDraftInput.parse(draftSaveRequest({ version }, { ...payload, episodes: undated }))
  const saved = (await ask('saveDraftWork', { params, body })) as StudioWork
  await ask('publishDraftWork', { params, body: { version: saved.version } })
  const { episodes: out } = await ask('work', { params: { slug: 'night-bus' } })
  expect(out[2]?.access.state).toBe('LOCKED')

  await ask('pauseDraftWork', { params, body: {} })
  await expect(ask('work', { params: { slug: 'night-bus' } })).rejects.toMatchObject({ status: 404 })
})

test('a paused work and its hidden episode keep their release dates and views when they are published again', async () => {
  const { ask, advanceTime } = openStudio()
  const works = await ask('studioWorks', { params: { id: channel?.id ?? '' } })
  const params = { id: works.find(({ status }) => status === 'PUBLISHED')?.id ?? '' }
  const { payload: out } = (await ask('studioWork', { params })) as StudioWork
  const seen = async () => ({
    ...(await ask('work', { params: { slug: out.metadata.slug } })),
    shorts: await ask('publicClipFeed', {}),
  })
  const before = await seen()
  const publish = async (hidden: boolean) => {
    const { version } = (await ask('studioWork', { params })) as StudioWork
    const episodes = out.episodes.map((one, index) => (index === 1 ? { ...one, hidden } : one))
    const body = saveDraftInput.parse(draftSaveRequest({ version }, { ...out, episodes }))
    const saved = (await ask('saveDraftWork', { params, body })) as StudioWork
    await ask('publishDraftWork', { params, body: { version: saved.version } })
  }

  await publish(true)
  await ask('pauseDraftWork', { params, body: {} })
  advanceTime(3 * 3_600_000)
  await publish(false)
  expect(await seen()).toEqual(before)
})
