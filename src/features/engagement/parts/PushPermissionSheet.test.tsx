import { fireEvent, render, screen } from '@testing-library/react-native'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { PushPermissionSheet } from './PushPermissionSheet'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const onChoose = jest.fn()
const open = (viewer: Viewer | null) =>
  render(
    <VordaTestProvider viewer={viewer}>
      <PushPermissionSheet open follow={false} onDismiss={() => {}} onHidden={() => {}} onChoose={onChoose} />
    </VordaTestProvider>,
  )

test('asks guests, but not signed-in viewers, about promotional notifications and about those at night', () => {
  open(null)
  fireEvent.press(screen.getByTestId('push-agree'))
  expect(onChoose).toHaveBeenLastCalledWith({ promo: true, night: false })
  fireEvent.press(screen.getByTestId('push-night'))
  fireEvent.press(screen.getByTestId('push-agree'))
  expect(onChoose).toHaveBeenLastCalledWith({ promo: true, night: true })
  fireEvent.press(screen.getByTestId('push-decline'))
  expect(onChoose.mock.lastCall[0]).not.toHaveProperty('night', true)

  screen.unmount()
  open({ id: 'v' } as Viewer)
  fireEvent.press(screen.getByTestId('push-os-enable'))
  expect(onChoose).toHaveBeenLastCalledWith({})
})
