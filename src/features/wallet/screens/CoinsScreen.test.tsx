import { fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import { afterWrite } from '@/client/load/afterWrite'
import { loadClient } from '@/client/load/loadClient'
import { ATTENDANCE_LADDER, type AttendanceClaim, type AttendanceStatus } from '@/contract/attendance'
import type { PushPreferences } from '@/contract/pushAndRewards'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { answer, openPage } from '@/design/fixtures/openPage'
import { AppFirstLoginRewardProvider } from '@/features/engagement/AppFirstLoginRewardProvider'
import { AttendanceProvider } from '@/features/engagement/AttendanceProvider'
import { PushProvider } from '@/features/engagement/PushProvider'
import { PushSetupProvider } from '@/features/engagement/PushSetupProvider'
import { push } from '@/platform/push'
import { phone } from '@/platform/push/fake'
import { CoinsScreen } from './CoinsScreen'

jest.mock('@/client/api')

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
  expiresAt: status.expiresAt,
  balance: 110,
  rewardBalance: 10,
  status: { ...status, claimedToday: true },
}
const preferences: PushPreferences = {
  interestEnabled: true,
  discoveryEnabled: false,
  nightEnabled: false,
  interestConsentAt: null,
  discoveryConsentAt: null,
  nightConsentAt: null,
  completedAt: null,
  reward: { enabled: true, coins: 30, validDays: 30, claimed: false, grantedAt: null, expiresAt: null },
}
const reward = { ...preferences.reward, claimed: true }

const Coins = () => (
  <AppFirstLoginRewardProvider>
    <AttendanceProvider>
      <PushProvider>
        <PushSetupProvider>
          <CoinsScreen target={null} />
        </PushSetupProvider>
      </PushProvider>
    </AttendanceProvider>
  </AppFirstLoginRewardProvider>
)

const answers = {
  '/attendance': status,
  '/attendance/claims': claim,
  '/push-preferences': preferences,
  '/push-preferences/reward': { claimed: true, balance: 140, reward },
  '/wallet': { balance: 100, frozen: false, entries: [] },
  '/coin-packs': [],
  '/top-ups': [],
  '/purchases': [],
  '/rental-settings': { skipRentalConfirm: false },
  '/library-page': { items: [], total: 0, nextOffset: null },
}

test('whoever checks in chooses their news for more coins, and lets them through in the phone’s settings', async () => {
  phone.now = { status: 'denied', canAskAgain: false }
  const openSettings = jest.spyOn(push, 'openSettings')
  openPage('/coins', {
    pages: { coins: Coins },
    viewer: { id: 'mina' } as Viewer,
    config: { attendance: true, payments: 'TEST' } as PublicConfig,
    answers,
  })
  fireEvent.press(await screen.findByTestId('attendance-claim'))
  /** The write makes the app count the coins anew, for which there is no connection. */
  answer({ ...answers, '/wallet': new ClientError('NETWORK_ERROR', '', 0) })
  afterWrite(loadClient, 'POST', '/api/beta/attendance/claims')
  await screen.findByText('10 coins added')
  await screen.findByText('10 coins arrived')
  fireEvent.press(within(screen.getByTestId('attendance-arrival')).getByTestId('push-setup-open'))
  fireEvent.press(await screen.findByTestId('push-setup-confirm-all'))
  fireEvent.press(await screen.findByTestId('push-setup-enable'))
  await waitFor(() => expect(openSettings).toHaveBeenCalledTimes(1))
})
