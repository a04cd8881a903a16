import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { screenReader } from '@/platform/screenReader'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { KButton } from './KButton'
import { Notice } from './Notice'

const show = (notice: React.ReactElement) => render(notice, { wrapper: VordaTestProvider })

test('a link is part of the sentence around it, while a button is separate from the text', () => {
  show(
    <Notice>
      Rentals stay open for 48 hours. <Text>Learn more</Text>
    </Notice>,
  )
  expect(screen.getByText('Rentals stay open for 48 hours. Learn more')).toBeOnTheScreen()

  screen.rerender(
    <Notice title="Hidden">
      {false}
      {['This post is hidden.', '']}
      <KButton>Show</KButton>
    </Notice>,
  )
  expect(screen.getByText('This post is hidden.')).toBeOnTheScreen()
  expect(screen.getByRole('button', { name: 'Show' })).toBeOnTheScreen()
})

test('an error is announced once, and its retry button is disabled while a retry runs', () => {
  const retry = jest.fn()
  const close = jest.fn()
  const notice = (retrying: boolean) => (
    <Notice kind="error" testID="failure" onRetry={retry} retrying={retrying} onClose={close}>
      Couldn’t load the comments.
    </Notice>
  )
  const say = jest.spyOn(screenReader, 'announce')
  show(notice(false))
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }))
  screen.rerender(notice(true))
  fireEvent.press(screen.getByRole('button', { name: 'Try again', disabled: true, busy: true }))
  expect(retry).toHaveBeenCalledTimes(1)
  expect(say.mock.calls).toEqual([['Couldn’t load the comments.']])
  fireEvent.press(screen.getByRole('button', { name: 'Close this message' }))
  expect(close).toHaveBeenCalledTimes(1)
})
