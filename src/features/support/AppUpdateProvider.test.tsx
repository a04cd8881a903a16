import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { usePathname } from 'expo-router'
import type { PublicConfig } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { useStore, type StorePurchaseContext } from '@/features/wallet/StoreProvider'
import { appActivity } from '@/platform/appActivity/fake'
import { secureStore } from '@/platform/secureStore'
import { updates } from '@/platform/updates'
import { setUpdateActivity } from '@/platform/updates/fake'
import { miniPlayer } from '@/rules/playback/miniPlayer'
import { AppUpdateProvider } from './AppUpdateProvider'
import { AppUpdateScreen } from './screens/AppUpdateScreen'

jest.mock('expo-router', () => ({ usePathname: jest.fn() }))
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/features/wallet/StoreProvider', () => ({ useStore: jest.fn() }))
jest.mock('@/features/engagement/firstContent', () => ({ useFirstContentShown: () => true }))

const restart = jest.spyOn(updates, 'restart')
const check = jest.spyOn(updates, 'check')

/** Sets the state of the coin store. Its running purchases prevent a restart. */
const storeIs = (state: Partial<StorePurchaseContext> | null) =>
  jest.mocked(useStore).mockReturnValue(state as StorePurchaseContext | null)

const settle = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))

async function open(path: string, config?: PublicConfig) {
  jest.mocked(usePathname).mockReturnValue(path)
  const shown = render(
    <VordaTestProvider config={config}>
      <AppUpdateProvider>{path === '/app-update' && <AppUpdateScreen />}</AppUpdateProvider>
    </VordaTestProvider>,
  )
  await settle()
  return shown
}
const downloads = async (id: string) => {
  act(() => setUpdateActivity({ pendingUpdate: { kind: 'new', id } }))
  await settle()
}
const prompt = () => screen.queryByText('An update is ready')
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })))

beforeEach(() => {
  jest.useFakeTimers()
  storeIs(null)
  restart.mockClear()
  check.mockClear()
  setUpdateActivity()
  appActivity.change(true)
})
afterEach(() => jest.useRealTimers())

test('after "Later", the account menu offers no restart until the next update', async () => {
  const home = await open('/')
  await downloads('one')
  expect(prompt()).toBeNull()
  home.unmount()

  const menu = await open('/my')
  expect(prompt()).toBeTruthy()
  await press('Later')
  expect(prompt()).toBeNull()
  expect(secureStore.getItem('vorda.update.dismissed')).toBe('one')
  menu.unmount()

  await open('/my')
  expect(prompt()).toBeNull()
  await downloads('two')
  expect(prompt()).toBeTruthy()
  await press('Apply now')
  expect(restart).toHaveBeenCalledTimes(1)
})

test('offers no restart while an episode is open in the mini player', async () => {
  miniPlayer.open({
    episodeId: 'e',
    mediaVersionId: null,
    viewerId: null,
    workSlug: 'w',
    title: 'Silver Spoon',
    workTitle: 'The Queen’s Taster',
    artwork: null,
    seconds: 5,
    playing: true,
  })
  await open('/my')
  await downloads('five')
  expect(prompt()).toBeNull()
  act(miniPlayer.close)
  expect(prompt()).toBeTruthy()
})

test.each([
  ['Please update VORDA', { minimum: '9.0.0', recommended: null }],
  ['A new version of VORDA is out', { minimum: null, recommended: '9.0.0' }],
])('offers no restart while the dialog "%s" is open', async (asked, versions) => {
  const android = { ...versions, storeUrl: 'https://play.google.com/store/apps' }
  await open('/my', { appVersionPolicy: { android } } as PublicConfig)
  await downloads('six')
  expect(screen.getByText(asked)).toBeTruthy()
  expect(prompt()).toBeNull()
})

test('does not restart while a purchase is being processed', async () => {
  let settling = true
  storeIs({ isProcessing: () => settling })
  await open('/app-update')
  await downloads('three')
  await press('Apply now')
  expect(restart).not.toHaveBeenCalled()

  settling = false
  const button = screen.getByRole('button', { name: 'Apply now' })
  await act(async () => {
    appActivity.change(false)
    appActivity.change(true)
    fireEvent.press(button)
  })
  expect(restart).not.toHaveBeenCalled()

  await press('Apply now')
  expect(restart).toHaveBeenCalledTimes(1)
})

test('during a purchase, the restart button is disabled and a text explains why', async () => {
  storeIs({ verifying: true })
  await open('/app-update')
  await downloads('four')
  expect(screen.getByText('The update can be applied after the current activity finishes.')).toBeTruthy()
  expect(screen.getByRole('button', { name: 'Apply now' })).toBeDisabled()
})

test('checks for updates by itself at most every five minutes, but always when "Check for updates" is pressed', async () => {
  await open('/app-update')
  expect(check).toHaveBeenCalledTimes(1)
  const comeBack = async () => {
    act(() => appActivity.change(false))
    act(() => appActivity.change(true))
    await settle()
  }
  await comeBack()
  expect(check).toHaveBeenCalledTimes(1)

  await settle(200_000)
  await press('Check for updates')
  expect(check).toHaveBeenCalledTimes(2)
  expect(screen.getByText('No additional update is available for this app version.')).toBeTruthy()

  await settle(100_000)
  await comeBack()
  expect(check).toHaveBeenCalledTimes(3)

  // The phone's clock is set back by a day.
  jest.setSystemTime(Date.now() - 86_400_000)
  await comeBack()
  await comeBack()
  expect(check).toHaveBeenCalledTimes(4)
})
