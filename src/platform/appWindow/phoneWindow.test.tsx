import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Screen } from 'react-native-screens'
import { AppWindow, Modal } from './index'

const close = jest.fn()

const ModalWithComments = ({ visible }: { visible: boolean }) => (
  <Modal visible={visible} onRequestClose={close}>
    <Text>Comments</Text>
  </Modal>
)

const WindowWithComments = ({ visible }: { visible: boolean }) => (
  <AppWindow visible={visible} onBack={close}>
    <Text>Comments</Text>
  </AppWindow>
)

test.each([
  ['a modal', ModalWithComments],
  ['a window', WindowWithComments],
])('%s is empty until it opens, and the back button closes it', (_, Window) => {
  close.mockClear()
  const view = render(<Window visible={false} />)
  expect(screen.queryByText('Comments')).not.toBeOnTheScreen()
  view.rerender(<Window visible />)
  fireEvent(screen.getByText('Comments'), 'requestClose')
  expect(close).toHaveBeenCalledTimes(1)
})

test('a window keeps its content while another page covers it', () => {
  const view = render(<WindowWithComments visible />)
  // 2 shows the native screen, 0 detaches it.
  const activity = () => screen.UNSAFE_getByType(Screen).props.activityState
  expect(activity()).toBe(2)
  view.rerender(<WindowWithComments visible={false} />)
  expect(activity()).toBe(0)
  screen.getByText('Comments', { includeHiddenElements: true })
})
