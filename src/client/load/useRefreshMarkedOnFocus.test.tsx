import { act } from '@testing-library/react-native'
import { router } from 'expo-router'
import { mockResponses, asked, openPage } from '@/design/fixtures/openPage'
import { ClientError } from '../http/ClientError'
import { retryQueue } from '../retryQueue'
import { useRead } from '../useRead'
import { afterWrite } from './afterWrite'
import { loadClient } from './loadClient'

jest.mock('@/client/api')

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  loadClient.clear()
  jest.useRealTimers()
})

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const answers = { '/api/beta/blocks': { items: [], nextOffset: null } }
const write = () => afterWrite(loadClient, 'POST', '/api/something/new')

test('a page that gets the focus again refetches outdated data at once and once more a little later', async () => {
  let drawn = 0
  function Reader() {
    drawn += 1
    useRead<'blockedUsers'>('/api/beta/blocks?offset=0')
    return null
  }
  openPage('/', { pages: { index: Reader, my: () => null }, answers })
  await wait(2000)
  expect(asked('blocks')).toHaveLength(1)
  // The page renders once before its data has loaded and once after.
  expect(drawn).toBe(2)

  await act(async () => router.push('/my'))
  await wait(2000)
  write()
  await wait(2000)
  expect(asked('blocks')).toHaveLength(1)

  await act(async () => router.back())
  await wait(1000)
  expect(asked('blocks')).toHaveLength(2)
  write()
  await wait(1000)
  expect(asked('blocks')).toHaveLength(3)
})

test('a page that gets the focus offline shows no error, and refetches its data when the service responds', async () => {
  retryQueue.resume()
  const errors = new Set<string | null>()
  function Reader() {
    errors.add(useRead<'blockedUsers'>('/api/beta/blocks?offset=0').error)
    return null
  }
  openPage('/', { pages: { index: Reader, my: () => null }, answers })
  await wait(2000)
  await act(async () => router.push('/my'))
  write()
  mockResponses({ '/api/beta/blocks': new ClientError('NETWORK_ERROR', 'Lost.', 0) })
  await act(async () => router.back())
  await wait(10_000)
  const lost = asked('blocks').length
  mockResponses(answers)
  await wait(60_000)
  expect(asked('blocks')).toHaveLength(lost + 1)
  expect([...errors]).toEqual([null])
})
