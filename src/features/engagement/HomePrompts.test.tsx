import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { ATTENDANCE_LADDER, type AttendanceClaim, type AttendanceStatus } from '@/contract/attendance'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { openPage, openPath } from '@/design/fixtures/openPage'
import { catalogWork } from '../catalog/fixtures/catalogWork'
import { AppFirstLoginRewardProvider } from './AppFirstLoginRewardProvider'
import { AttendanceProvider } from './AttendanceProvider'
import { HomePrompts } from './HomePrompts'

jest.mock('@/client/api')
jest.mock('./firstContent', () => ({ useFirstContentShown: () => true }))

const status: AttendanceStatus = {
  day: '2026-12-23',
  claimedToday: false,
  streakDay: 2,
  claimedDays: [1],
  ladder: [...ATTENDANCE_LADDER],
  todayCoins: 10,
  tomorrowCoins: 20,
  expiresAt: '2026-12-30T15:00:00Z',
  rewardBalance: 0,
  lots: [],
}
const claim: AttendanceClaim = {
  claimed: true,
  day: status.day,
  streakDay: 2,
  coins: 10,
  expiresAt: '2026-12-30T15:00:00Z',
  balance: 110,
  rewardBalance: 10,
  status: { ...status, claimedToday: true },
}
const started = {
  id: 'i',
  kind: 'continue' as const,
  work: catalogWork(),
  episodeId: 'e9',
  episodeTitle: 'Low tide',
  episodeNumber: 9,
  seconds: 30,
  durationSeconds: 60,
}
const Home = () => (
  <AppFirstLoginRewardProvider>
    <AttendanceProvider>
      <HomePrompts started={started} />
    </AttendanceProvider>
  </AppFirstLoginRewardProvider>
)

test('whoever checks in on the home page goes on with what they were watching', async () => {
  openPage('/', {
    pages: { index: Home, 'watch/[id]': () => null },
    viewer: { id: 'mina' } as Viewer,
    config: { attendance: true } as PublicConfig,
    answers: { '/attendance': status, '/claims': claim },
  })
  fireEvent.press(await screen.findByTestId('attendance-prompt-claim'))
  fireEvent.press(await screen.findByTestId('attendance-go'))
  await waitFor(() => expect(openPath()).toBe('/watch/e9'))
})
