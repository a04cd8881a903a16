import { QueryObserver } from '@tanstack/react-query'
import { ClientError } from '../http/ClientError'
import type { ApiCall } from '../http/createApiClient'
import { retryQueue } from '../retryQueue'
import { afterFailedWrite, afterWrite } from './afterWrite'
import { createLoadClient } from './loadClient'
import { forgetOtherAccounts } from './forgetOtherAccounts'
import { listPageKey } from './loadKey'
import { loadOptions } from './loadOptions'
import { refreshPublishedThanksComments } from './refreshPublishedThanksComments'

/**
 * Creates a cache and a service. Each response is the number of requests for its path so far, so that
 * refetched data can be recognized. `show` opens a screen that loads a path.
 */
function openScreens() {
  const client = createLoadClient()
  const asked = new Map<string, number>()
  const answers = { lost: false }
  const api = (async (path: string) => {
    asked.set(path, (asked.get(path) ?? 0) + 1)
    if (answers.lost) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
    return asked.get(path)
  }) as ApiCall
  const options = (path: string, viewer = 'mina') => loadOptions<unknown>(api, path, viewer, 'en', true)
  const show = (path: string, viewer?: string) =>
    new QueryObserver(client, options(path, viewer)).subscribe(() => {})
  const state = (path: string) => client.getQueryState(options(path).queryKey)
  return { client, asked, answers, options, show, state }
}

beforeEach(() => jest.useFakeTimers())

const settle = () => jest.advanceTimersByTimeAsync(5)

const LIBRARY = '/api/me/library-page?section=saved'
const BOUGHT = '/api/beta/library-activity?locale=en&limit=24&offset=0'
const WALLET = '/api/beta/wallet'
const OFFERS = '/api/beta/works/w1/coin-offers'
const CATALOG = '/api/catalog?limit=60'
const WORK = '/api/works/w1?locale=en'
const RANKING = '/api/catalog/ranking?locale=en'
const THREAD = '/api/beta/episodes/e1/comments'
const COMMUNITY = '/api/beta/works/w1/public-comments?sort=TOP'
const LIKE = '/api/beta/episodes/e1/like'
const BLOCKED = '/api/beta/channels/c1/comment-blocks'
const CHANNEL = '/api/creators/c1?locale=en'
const BLOCKED_USERS = '/api/beta/blocks?offset=0'
const RENTAL_SETTINGS = '/api/beta/rental-settings'
const PUSH_SETTINGS = '/api/me/push-preferences'
/** Writes that spend or add coins. */
const COIN_WRITES = [
  '/api/beta/purchases',
  '/api/beta/store-purchases',
  '/api/beta/thanks',
  '/api/beta/attendance/claims',
  '/api/beta/app-login-reward/claims',
  '/api/beta/channel-posts/p1/purchase',
  '/api/me/push-preferences/reward',
]
const CONTENT = [LIBRARY, BOUGHT, WALLET, OFFERS, CATALOG, WORK, RANKING, THREAD, COMMUNITY, LIKE, BLOCKED]
const all = [...CONTENT, CHANNEL, BLOCKED_USERS, RENTAL_SETTINGS, PUSH_SETTINGS]

test.each([
  { write: 'POST /api/episodes/e1/playback?locale=en', marked: [], again: [] },
  { write: 'POST /api/beta/comments/c1/reports', marked: [], again: [] },
  { write: 'GET /api/me/saves/w1', marked: [], again: [] },
  { write: 'POST /api/me/progress/e1/sync', marked: [LIBRARY, CATALOG, WORK, CHANNEL], again: [] },
  { write: 'POST /api/me/saves/w1', marked: [LIBRARY, CATALOG, WORK, CHANNEL], again: [] },
  { write: 'PUT /api/me/follows/c1', marked: [LIBRARY, CATALOG, WORK, CHANNEL], again: [] },
  ...COIN_WRITES.map(write => ({
    write: `POST ${write}`,
    marked: [],
    again: [LIBRARY, BOUGHT, WALLET, OFFERS, WORK, THREAD, COMMUNITY],
  })),
  { write: 'PUT /api/beta/comments/c1/like', marked: [], again: [THREAD, COMMUNITY, LIKE] },
  { write: 'PUT /api/beta/comments/c1/channel-block', marked: [], again: [THREAD, BLOCKED] },
  { write: 'PUT /api/beta/users/u1/block', marked: [], again: [THREAD, COMMUNITY, BLOCKED_USERS] },
  { write: 'PUT /api/beta/rental-settings', marked: [], again: [RENTAL_SETTINGS] },
  { write: 'PATCH /api/me/push-preferences', marked: [THREAD, COMMUNITY, PUSH_SETTINGS], again: [] },
  { write: 'POST /api/something/new', marked: all, again: [] },
])('$write marks $marked as outdated and refetches $again', async ({ write, marked, again }) => {
  const { client, asked, show, state } = openScreens()
  const [method = '', path = ''] = write.split(' ')
  all.forEach(read => show(read))
  await settle()
  afterWrite(client, method, path)
  const isOutdated = (read: string) => state(read)?.isInvalidated || state(read)?.data === undefined
  expect(all.filter(isOutdated)).toEqual([...marked, ...again].sort(byOrder))
  await settle()
  expect(all.filter(read => asked.get(read) === 2)).toEqual(again)
})

const byOrder = (a: string, b: string) => all.indexOf(a) - all.indexOf(b)

test('after a top-up, the balance is unknown until a refetch succeeds', async () => {
  const { client, asked, answers, show, state } = openScreens()
  retryQueue.resume()
  show(BOUGHT)
  show(WALLET)
  show(OFFERS)
  await settle()
  answers.lost = true
  afterWrite(client, 'POST', '/api/beta/top-ups/t1/simulate')
  await settle()
  expect([state(WALLET)?.data, state(OFFERS)?.data]).toEqual([undefined, 1])
  await jest.advanceTimersByTimeAsync(2000)
  expect(state(WALLET)?.data).toBeUndefined()
  answers.lost = false
  await jest.advanceTimersByTimeAsync(4000)
  expect(state(WALLET)).toMatchObject({ data: expect.any(Number), status: 'success' })
  expect(state(BOUGHT)).toMatchObject({ status: 'success' })
  const questions = asked.get(WALLET)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(asked.get(WALLET)).toBe(questions)
})

test('a refetch after a write is retried if it gets no response, but other refetches are not', async () => {
  const { client, asked, answers, options, show, state } = openScreens()
  retryQueue.resume()
  show(THREAD)
  show(CATALOG)
  await settle()
  answers.lost = true
  await client.refetchQueries(options(CATALOG))
  afterWrite(client, 'POST', '/api/beta/episodes/e1/comments')
  await settle()
  answers.lost = false
  await jest.advanceTimersByTimeAsync(60_000)
  expect([asked.get(CATALOG), asked.get(THREAD)]).toEqual([2, 3])
  expect(state(THREAD)?.data).toBe(3)
})

test('after a write without a response, a page keeps its data and shows no error while refetches fail', async () => {
  const { client, asked, answers, show, state } = openScreens()
  retryQueue.resume()
  show(WORK)
  await settle()
  answers.lost = true
  afterFailedWrite(client, '/api/me/saves/w1', true)
  await jest.advanceTimersByTimeAsync(10_000)
  expect(asked.get(WORK)).toBeGreaterThan(2)
  expect(state(WORK)).toMatchObject({ data: 1, status: 'success', error: null })
  answers.lost = false
  await jest.advanceTimersByTimeAsync(60_000)
  expect(state(WORK)).toMatchObject({ data: asked.get(WORK), isInvalidated: false })
})

test('after a payment without a response, the balance is refetched at once and everything else later', async () => {
  const { client, asked, show } = openScreens()
  retryQueue.resume()
  const shown = [WALLET, BOUGHT, WORK]
  shown.forEach(read => show(read))
  await settle()
  afterFailedWrite(client, '/api/beta/store-purchases', true)
  await settle()
  expect(shown.map(read => asked.get(read))).toEqual([2, 1, 1])
  await jest.advanceTimersByTimeAsync(60_000)
  expect(shown.map(read => asked.get(read))).toEqual([2, 2, 2])
})

test('outdated data is removed from the cache as soon as no screen shows it', async () => {
  const { client, show, state } = openScreens()
  const closeCatalog = show(CATALOG)
  const closeWork = show(WORK)
  const closeWallet = show(WALLET)
  show(LIBRARY)()
  await settle()
  afterWrite(client, 'POST', '/api/me/saves/w1')
  expect(state(LIBRARY)).toBeUndefined()

  closeWork()
  closeWallet()
  closeCatalog()
  show(CATALOG)
  expect(state(CATALOG)?.data).toBe(1)
  await settle()
  expect([CATALOG, WORK, WALLET].map(read => state(read)?.data)).toEqual([2, undefined, 1])
})

test('a response that was requested before a write is marked as outdated when it arrives after the write', async () => {
  const { client, asked, show, state } = openScreens()
  show(CATALOG)
  show(WALLET)
  afterWrite(client, 'POST', '/api/me/saves/w1')
  afterWrite(client, 'POST', '/api/beta/purchases')
  await settle()
  expect(state(CATALOG)).toMatchObject({ data: 1, isInvalidated: true })
  expect(asked.get(WALLET)).toBe(2)
  expect(state(WALLET)).toMatchObject({ data: 2, isInvalidated: false })
})

test('a like refetches a list of comments only if the list is loading during the like', async () => {
  const { client, asked, options } = openScreens()
  const queryKey = listPageKey(THREAD, 'mina', 'en')
  new QueryObserver(client, { ...options(THREAD), queryKey }).subscribe(() => {})
  const like = () => afterWrite(client, 'PUT', '/api/beta/comments/c1/like')
  await settle()
  like()
  await settle()
  expect(asked.get(THREAD)).toBe(1)
  void client.refetchQueries({ queryKey })
  like()
  await settle()
  expect(asked.get(THREAD)).toBeGreaterThan(2)
})

test('a published Thanks message refetches the comments of its episode and its series', async () => {
  const { client, asked, show } = openScreens()
  const reads = [CATALOG, THREAD, COMMUNITY]
  reads.forEach(read => show(read))
  await settle()
  void refreshPublishedThanksComments(client, 'e1', 'mina')
  await settle()
  expect(reads.map(read => asked.get(read))).toEqual([1, 2, 2])
})

test('a screen that closes during a refetch leaves no outdated data in the cache', async () => {
  const { client, options, show, state } = openScreens()
  const close = show(CATALOG)
  await settle()
  void client.refetchQueries({ queryKey: options(CATALOG).queryKey })
  afterWrite(client, 'POST', '/api/me/saves/w1')
  close()
  await settle()
  expect(state(CATALOG)).toBeUndefined()
})

test("after a sign-out, the viewer's data is removed from the cache, but not the data of a guest", async () => {
  const { client, show, options } = openScreens()
  show(WALLET)()
  show(CATALOG, '')()
  await settle()
  forgetOtherAccounts(client, null)
  expect(client.getQueryState(options(WALLET).queryKey)).toBeUndefined()
  expect(client.getQueryState(options(CATALOG, '').queryKey)).toBeDefined()
})
