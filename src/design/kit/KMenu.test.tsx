import { fireEvent, render, screen } from '@testing-library/react-native'
import { Modal, View } from 'react-native'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { KMenu } from './KMenu'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const share = jest.fn()
const report = jest.fn()

beforeEach(() => {
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(done => done(300, 100, 32, 32))
  render(
    <VordaTestProvider>
      {' '}
      <KMenu
        label="More"
        testID="more"
        items={[
          { key: 'share', label: 'Share', onSelect: share },
          { key: 'report', label: 'Report', onSelect: report, danger: true },
        ]}
        afterDismissKeys={['report']}
      />
    </VordaTestProvider>,
  )
  fireEvent.press(screen.getByTestId('more'))
})

const item = (name: string) => screen.getByRole('menuitem', { name })

test('choosing an item closes the menu and runs its action; the back button only closes it', () => {
  expect(screen.getByTestId('more')).toBeExpanded()
  fireEvent.press(item('Share'))
  expect(share).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('Share')).toBeNull()

  fireEvent.press(screen.getByTestId('more'))
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose')
  expect(screen.queryByText('Share')).toBeNull()
  expect(share).toHaveBeenCalledTimes(1)
})

test('the action of an item that opens a window runs only after the menu has closed', () => {
  report.mockImplementation(() => expect(screen.queryByText('Share')).toBeNull())
  fireEvent.press(item('Report'))
  expect(report).toHaveBeenCalledTimes(1)
})
