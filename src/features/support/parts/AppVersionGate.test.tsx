import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Modal } from 'react-native'
import type { PublicConfig } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { openedUrls } from '@/platform/links/fake'
import { AppVersionGate } from './AppVersionGate'

const storeUrl = 'https://play.google.com/store/apps/details?id=com.zanto.vorda'

async function open(minimum: string | null, recommended: string | null) {
  const policy = { minimum, recommended, storeUrl }
  const config: PublicConfig = {
    mode: 'production',
    payments: 'STORE',
    emailDelivery: 'SMTP',
    googleEnabled: true,
    emailEnabled: true,
    uploadsEnabled: true,
    locale: 'en',
    appVersionPolicy: { ios: policy, android: policy },
  }
  const shown = render(
    <VordaTestProvider config={config}>
      <AppVersionGate />
    </VordaTestProvider>,
  )
  await act(async () => {})
  return shown
}
const pressBack = () => void act(() => void screen.UNSAFE_getByType(Modal).props.onRequestClose())

test('the dialog for a version that is no longer supported cannot be closed', async () => {
  await open('1.0.1', '2.0.0')
  fireEvent.press(screen.getByText('Update'))
  fireEvent.press(screen.getByText('Contact support'))
  expect(openedUrls).toEqual([storeUrl, 'http://localhost:4400/support'])
  pressBack()
  expect(screen.getByText('Please update VORDA')).toBeTruthy()
})

test('recommends a newer version once a day', async () => {
  const title = 'A new version of VORDA is out'
  const first = await open(null, '2.0.0')
  fireEvent.press(screen.getByText('Update'))
  expect(screen.getByText(title)).toBeTruthy()
  pressBack()
  expect(screen.queryByText(title)).toBeNull()
  first.unmount()

  const again = await open(null, '2.0.0')
  expect(screen.queryByText(title)).toBeNull()
  again.unmount()

  jest.useFakeTimers({ now: Date.now() + 86_400_000, doNotFake: ['nextTick', 'queueMicrotask'] })
  await open(null, '2.0.0')
  expect(screen.getByText(title)).toBeTruthy()
  jest.useRealTimers()
})
