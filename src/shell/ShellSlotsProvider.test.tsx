import { act, screen, waitFor } from '@testing-library/react-native'
import { loadClient } from '@/client/load/loadClient'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { mockResponses, openPage } from '@/design/fixtures/openPage'
import { MyChannelProvider } from '@/features/account/MyChannelProvider'
import { AttendanceProvider } from '@/features/engagement/AttendanceProvider'
import { attendance } from '@/features/engagement/fixtures/attendance'
import { ConsumerHeader } from '@/frame/ConsumerHeader'
import { appActivity } from '@/platform/appActivity/fake'
import { ShellSlotsProvider } from './ShellSlotsProvider'

jest.mock('@/client/api')
jest.mock('@/features/engagement/firstContent', () => ({ useFirstContentShown: () => true }))

const Home = () => (
  <AttendanceProvider>
    <MyChannelProvider>
      <ShellSlotsProvider>
        <ConsumerHeader />
      </ShellSlotsProvider>
    </MyChannelProvider>
  </AttendanceProvider>
)

test("the account button shows the viewer's channel, and a dot until the viewer has checked in", async () => {
  const answers = {
    '/beta/channels': [{ id: 'c', name: 'Lantern Row' }],
    '/studio/entry': { channelId: 'c' },
  }
  openPage('/', {
    pages: { index: Home },
    viewer: { id: 'mina', name: 'Mina' } as Viewer,
    config: { attendance: true } as PublicConfig,
    answers: { ...answers, '/attendance': attendance },
  })
  const dot = () => screen.queryByTestId('header-attendance-dot', { includeHiddenElements: true })
  const loaded = () => waitFor(() => expect(loadClient.isFetching()).toBe(0))
  await loaded()
  await waitFor(() => expect(dot()).toBeOnTheScreen())
  await waitFor(() => expect(screen.getByTestId('header-account')).toHaveTextContent('L'))
  mockResponses({ ...answers, '/attendance': { ...attendance, claimedToday: true } })
  act(() => appActivity.change(true))
  await loaded()
  await waitFor(() => expect(dot()).not.toBeOnTheScreen())
})
