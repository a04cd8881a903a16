import { fireEvent, screen } from '@testing-library/react-native'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { currentPath, openPage } from '@/design/fixtures/openPage'
import { AppFirstLoginRewardProvider } from '../AppFirstLoginRewardProvider'
import { appReward } from '../fixtures/appReward'
import { AppRewardScreen } from './AppRewardScreen'

jest.mock('@/client/api')

const Reward = () => (
  <AppFirstLoginRewardProvider>
    <AppRewardScreen />
  </AppFirstLoginRewardProvider>
)
const open = (viewer: Viewer | null) =>
  openPage('/app-reward', {
    pages: { 'app-reward': Reward, '[...page]': () => null },
    viewer,
    config: { appLoginReward: true } as PublicConfig,
    answers: { '/app-login-reward': { ...appReward, claimed: true, remainingCoins: 40 } },
  })

test('shows how many coins of the reward are left, and opens the coins page', async () => {
  open({ id: 'mina' } as Viewer)
  expect(await screen.findByTestId('app-reward-remaining')).toHaveTextContent('40')
  fireEvent.press(screen.getByTestId('app-reward-coins'))
  expect(currentPath()).toBe('/coins')
})

test('a guest returns to the reward after signing in', async () => {
  open(null)
  fireEvent.press(await screen.findByTestId('app-reward-sign-in'))
  expect(currentPath()).toBe('/sign-in?returnTo=%2Fapp-reward')
})
