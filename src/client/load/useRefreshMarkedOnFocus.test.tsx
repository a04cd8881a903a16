import { act } from '@testing-library/react-native'
import { router } from 'expo-router'
import { asked, openPage } from '@/design/fixtures/openPage'
import { useRead } from '../useRead'
import { afterWrite } from './afterWrite'
import { loadClient } from './loadClient'

jest.mock('@/client/api')

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const write = () => afterWrite(loadClient, 'POST', '/api/something/new')

test('a page that comes back to the front is read anew, and once more for what the other page saved last', async () => {
  let drawn = 0
  function Reader() {
    drawn += 1
    useRead<'blockedUsers'>('/api/beta/blocks?offset=0')
    return null
  }
  const answers = { '/api/beta/blocks': { items: [], nextOffset: null } }
  openPage('/', { pages: { index: Reader, my: () => null }, answers })
  await wait(2000)
  expect(asked('blocks')).toHaveLength(1)
  /** Without the answer and with it. */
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
