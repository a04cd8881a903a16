import { act } from '@testing-library/react-native'
import { phone } from '@/platform/push/fake'
import { useRead } from '@/client/useRead'
import { retryQueue } from '@/client/retryQueue'
import { asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { useNotificationTaps } from './useNotificationTaps'

jest.mock('@/client/api')

const tap = (sentAt: number, slug: string) =>
  act(async () => phone.tap({ id: 'new-episode', sentAt, action: 'open', data: { path: `/work/${slug}` } }))

test('opens the page of each tapped notification once, even if two notifications have the same id', async () => {
  const Home = () => {
    useNotificationTaps()
    return null
  }
  openPage('/', { pages: { index: Home, 'work/[slug]': () => null } })
  await tap(1, 'harbour')
  expect(currentPath()).toBe('/work/harbour')
  await tap(2, 'ferry')
  expect(currentPath()).toBe('/work/ferry')
  await tap(1, 'harbour')
  expect(currentPath()).toBe('/work/ferry')
})

test('reloads the data of a page that is already open when its notification is tapped', async () => {
  const Work = () => {
    useNotificationTaps()
    useRead<'blockedUsers'>('/api/beta/blocks?offset=0')
    return null
  }
  const answers = { '/api/beta/blocks': { items: [], nextOffset: null } }
  openPage('/work/harbour', { pages: { 'work/[slug]': Work }, answers })
  await act(async () => {})
  await tap(3, 'harbour')
  await act(async () => retryQueue.resume())
  expect(asked('blocks')).toHaveLength(2)
})
