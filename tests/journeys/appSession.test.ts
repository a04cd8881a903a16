import { QueryObserver } from '@tanstack/react-query'
import { api } from '@/client/api'
import { ask, askAs } from '@/client/ask'
import { authClient } from '@/client/auth'
import { createAppSession } from '@/client/context/createAppSession'
import { loadClient } from '@/client/load/loadClient'
import { loadOptions } from '@/client/load/loadOptions'
import { refreshMarkedOnFocus } from '@/client/load/refetchUntilAnswered'
import { progressRuntime } from '@/client/progress/progressRuntime'
import type { LibraryPage } from '@/contract/library'
import type { WorkDetail } from '@/contract/works'
import { message } from '@/copy/message'
import { files } from '@/platform/files'
import { network } from '@/platform/network/fake'
import { series } from '../../service/content/catalog'
import { mediaVersionOf } from '../../service/records/progress'
import { openService } from './openService'

let service: Awaited<ReturnType<typeof openService>>
let session: ReturnType<typeof createAppSession>
let stop: () => void
beforeAll(async () => {
  service = await openService()
  session = createAppSession()
})
afterAll(async () => {
  stop()
  loadClient.clear()
  await service.close()
})

const mina = { email: 'viewer@vorda.example', password: 'watch-it-all' }
const jun = { email: 'creator@vorda.example', password: 'make-it-all' }

/** Resolves when `isThere` returns true for the app's state. */
const waitForState = (isThere: (app: ReturnType<typeof session.get>) => boolean) =>
  new Promise<void>(resolve => {
    const look = () => {
      if (!isThere(session.get())) return
      end()
      resolve()
    }
    const end = session.subscribe(look)
    look()
  })

/**
 * Loads the data at `path` as a screen does. `shows` waits for data that `isThere` accepts, and resolves with
 * it.
 */
function open<Data>(path: string) {
  const { viewer, locale, ready } = session.get()
  const options = loadOptions<Data>(api, path, viewer?.id, locale, ready)
  const observer = new QueryObserver<Data>(loadClient, options)
  const close = observer.subscribe(() => {})
  const shows = (isThere: (data: Data) => boolean) =>
    new Promise<Data>(resolve => {
      const look = ({ data } = observer.getCurrentResult()) => {
        if (data !== undefined && isThere(data)) resolve(data)
      }
      observer.subscribe(look)
      look()
    })
  return { close, shows }
}

test('the app starts with the signed-in viewer even if the first request for the viewer is lost', async () => {
  await authClient.signIn.email(mina)
  const { fetch } = globalThis
  const dropped = jest.fn()
  const line = jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    if (String(input).endsWith('/api/me') && dropped.mock.calls.length === 0) {
      dropped()
      throw new TypeError('fetch failed')
    }
    return fetch(input, init)
  })
  stop = session.start()
  await waitForState(({ ready }) => ready)
  line.mockRestore()
  expect(dropped).toHaveBeenCalled()
  expect(session.get()).toMatchObject({
    viewer: { name: 'Mina' },
    config: { mode: 'development' },
    error: null,
  })
})

test("a chosen language changes the app's texts and the series' titles, and its translations are stored on the device", async () => {
  await session.get().setLocale('ko')
  const { works } = await ask<'catalog'>('/api/catalog?limit=1')
  expect(works[0]?.title).toMatch(/[가-힣]/)

  await session.get().setLocale('ja')
  expect(session.get()).toMatchObject({ locale: 'ja', viewer: { uiLocale: 'ja' } })
  expect(message('ja', 'common.cancel')).toBe('キャンセル')

  const { version } = JSON.parse((await files.documents.read('messages/ja.json')) ?? '')
  const again = await fetch(`${service.url}/i18n/messages/ja`, {
    headers: { 'if-none-match': `"${version}"` },
  })
  expect(again.status).toBe(304)
  await session.get().setLocale('en')
})

/** The playback data of an episode that the viewer has not watched yet. */
function firstGrant() {
  const episode = series[0]?.episodes[0]
  if (!episode) throw new Error('The catalog is empty.')
  const { id: episodeId, durationSeconds } = episode
  const unwatched = { progressSeconds: 0, progressRevision: 0, progressWriteId: null }
  return { episodeId, durationSeconds, mediaVersionId: mediaVersionOf(episode), ...unwatched }
}

test('a position saved offline is sent to the service when the connection returns', async () => {
  const { viewer } = session.get()
  const playing = progressRuntime.open(viewer?.id ?? '', firstGrant())
  const saves = (wanted: string) =>
    new Promise<void>(resolve => playing.subscribe(state => state === wanted && resolve()))

  const line = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('fetch failed'))
  network.change({ connected: false, reachable: false })
  await playing.capture(12.9)
  await saves('pending')
  expect(await files.documents.list('progress-v1')).toHaveLength(1)

  line.mockRestore()
  network.change({ connected: true, reachable: true })
  await saves('saved')
  const { episodes } = await ask<'work'>(`/api/works/${series[0]?.slug}`)
  expect(episodes[0]).toMatchObject({ id: firstGrant().episodeId, progressSeconds: 12 })
  expect(await files.documents.list('progress-v1')).toEqual([])
  playing.close()
})

test('saving a series updates its page and the library when their screens are shown again', async () => {
  const { works } = await ask<'catalog'>('/api/catalog?limit=1')
  const [work] = works
  const page = open<WorkDetail>(`/api/works/${work?.slug}`)
  const library = open<LibraryPage>('/api/me/library-page?section=saved')
  await page.shows(({ saved }) => !saved)
  await library.shows(({ total }) => total === 0)

  const mine = askAs(session.get().viewer?.id)
  await mine<'saveWork'>(`/api/me/saves/${work?.id}`, { body: { saved: true }, ifLost: 'sendAgain' })
  refreshMarkedOnFocus(loadClient)
  await page.shows(({ saved }) => saved)
  const { items } = await library.shows(({ total }) => total === 1)
  expect(items).toMatchObject([{ kind: 'saved', work: { id: work?.id } }])
  page.close()
  library.close()
})

test('while offline, the app rarely checks whether a change was saved, but it checks at once when the connection returns', async () => {
  const { works } = await ask<'catalog'>('/api/catalog?limit=1')
  const id = works[0]?.id ?? ''
  const page = open<WorkDetail>(`/api/works/${works[0]?.slug}`)
  const library = open<LibraryPage>('/api/me/library-page?section=saved')
  await page.shows(({ saved }) => saved)
  await library.shows(({ total }) => total === 1)

  jest.useFakeTimers()
  const line = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('fetch failed'))
  const change = { body: { saved: false }, ifLost: 'sendAgain' } as const
  const told = ask<'saveWork'>(`/api/me/saves/${id}`, change).catch((failure: unknown) => failure)
  await jest.advanceTimersByTimeAsync(600_000)
  expect(await told).toMatchObject({ code: 'NETWORK_ERROR' })
  expect(line.mock.calls.length).toBeLessThanOrEqual(15)
  jest.useRealTimers()
  line.mockRestore()

  // Simulates that the service carried out the request whose response was lost.
  service.world.account(session.get().viewer?.id ?? '')?.saved.delete(id)
  network.change({ connected: false, reachable: false })
  network.change({ connected: true, reachable: true })
  await page.shows(({ saved }) => !saved)
  await library.shows(({ total }) => total === 0)
  page.close()
  library.close()
})

test('a request fails if the session ends before its response arrives', async () => {
  const late = askAs(session.get().viewer?.id)<'libraryPage'>('/api/me/library-page?section=saved')
  session.get().resetSession()
  await expect(late).rejects.toMatchObject({ code: 'SESSION_CHANGED', status: 409 })
  await waitForState(({ ready }) => ready)
})

test('after another viewer has signed in, a change by the previous one is refused, and the app loads the new viewer', async () => {
  const askAsBefore = askAs(session.get().viewer?.id)
  const { works } = await ask<'catalog'>('/api/catalog?limit=1')
  const channelId = works[0]?.channel.id
  await authClient.signIn.email(jun)

  const follow = askAsBefore<'followCreator'>(`/api/me/follows/${channelId}`, {
    body: { followed: true },
    ifLost: 'sendAgain',
  })
  await expect(follow).rejects.toMatchObject({ code: 'SESSION_CHANGED', status: 409 })
  await waitForState(({ viewer }) => viewer?.name === 'Jun')
  const following = open<LibraryPage>('/api/me/library-page?section=following')
  await following.shows(({ total }) => total === 0)
  following.close()
})

test('following a channel raises its number of followers and lists its newest episodes', async () => {
  const channels = () => ask<'publicChannels'>('/api/beta/public-channels?sort=FOLLOWERS&limit=1')
  const [before] = (await channels()).items
  await ask<'followCreator'>(`/api/me/follows/${before?.id}`, {
    body: { followed: true },
    ifLost: 'sendAgain',
  })

  const [after] = (await channels()).items
  expect(after).toMatchObject({ followed: true, followerCount: (before?.followerCount ?? 0) + 1 })
  const page = await ask<'creator'>(`/api/creators/${before?.slug}`)
  expect(page).toMatchObject({ followed: true, workCount: page.works.length })

  const { works } = await ask<'followedEpisodes'>('/api/me/followed-episodes')
  expect(works.map(({ channel }) => channel.id)).toContain(before?.id)
  expect((await ask<'notifications'>('/api/me/notifications')).releases).toEqual(works)
})
