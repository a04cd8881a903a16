import { act } from '@testing-library/react-native'
import { phone } from '@/platform/push/fake'
import { useRead } from '@/client/useRead'
import { retryQueue } from '@/client/retryQueue'
import { asked, openPage, openPath } from '@/design/fixtures/openPage'
import { useNotificationTaps } from './useNotificationTaps'

jest.mock('@/client/api')

const tap = (sentAt: number, slug: string) =>
  act(async () => phone.tap({ id: 'new-episode', sentAt, action: 'open', data: { path: `/work/${slug}` } }))

test('each tapped notification opens its page once, also where the next one has the same tag', async () => {
  const Home = () => {
    useNotificationTaps()
    return null
  }
  openPage('/', { pages: { index: Home, 'work/[slug]': () => null } })
  await tap(1, 'harbour')
  expect(openPath()).toBe('/work/harbour')
  await tap(2, 'ferry')
  expect(openPath()).toBe('/work/ferry')
  await tap(1, 'harbour')
  expect(openPath()).toBe('/work/ferry')
})

test('a page that is open already shows what the notification tells of', async () => {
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
