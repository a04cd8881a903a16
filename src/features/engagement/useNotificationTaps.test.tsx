import { act } from '@testing-library/react-native'
import { phone } from '@/platform/push/fake'
import { openPage, openPath } from '@/design/fixtures/openPage'
import { useNotificationTaps } from './useNotificationTaps'

jest.mock('@/client/api')

test('each tapped notification opens its page once, also where the next one has the same tag', async () => {
  const Home = () => {
    useNotificationTaps()
    return null
  }
  openPage('/', { pages: { index: Home, 'work/[slug]': () => null } })
  const tap = (sentAt: number, slug: string) =>
    act(async () => phone.tap({ id: 'new-episode', sentAt, action: 'open', data: { path: `/work/${slug}` } }))
  await tap(1, 'harbour')
  expect(openPath()).toBe('/work/harbour')
  await tap(2, 'ferry')
  expect(openPath()).toBe('/work/ferry')
  await tap(1, 'harbour')
  expect(openPath()).toBe('/work/ferry')
})
