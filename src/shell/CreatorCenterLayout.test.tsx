import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { openPage, currentPath } from '@/design/fixtures/openPage'
import { CreatorCenterOnWebScreen } from '@/features/creator/screens/CreatorCenterOnWebScreen'
import { openedUrls } from '@/platform/links/fake'
import { CreatorCenterLayout } from './CreatorCenterLayout'

jest.mock('@/client/api')

const WORK = '/creator-center/c1/works/w1'

const pages = {
  index: () => null,
  my: () => null,
  'creator-center/[channelId]/_layout': CreatorCenterLayout,
  'creator-center/[channelId]/index': CreatorCenterOnWebScreen,
  'creator-center/[channelId]/works/[workId]': CreatorCenterOnWebScreen,
}

const byHeader = async () => fireEvent.press(screen.getByTestId('header-back'))
const byPhone = () => act(async () => router.back())

test.each([
  ['a link', 'the header', WORK, byHeader, '/'],
  ['a notification', 'the header', '/my', byHeader, '/my'],
  ['a notification', "the phone's button", '/my', byPhone, '/my'],
])(
  'when %s has opened a work, going back by %s leaves the creator center',
  async (_, _way, first, leave, back) => {
    openedUrls.splice(0)
    openPage(first, { pages })
    if (first !== WORK) await act(async () => router.push(WORK))
    // Opening and closing another page on top changes nothing.
    await act(async () => router.push('/my'))
    await act(async () => router.back())
    fireEvent.press(screen.getByTestId('creator-center-open-web'))
    expect(openedUrls).toEqual([expect.stringMatching(new RegExp(`/en${WORK}$`))])
    await leave()
    expect(currentPath()).toBe(back)
  },
)
