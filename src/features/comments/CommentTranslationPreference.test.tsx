import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { retryQueue } from '@/client/retryQueue'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { CommentTranslationPreference } from './CommentTranslationPreference'

jest.mock('@/client/api')

async function openSwitch() {
  const Page = () => (
    <ToastProvider>
      <CommentTranslationPreference />
    </ToastProvider>
  )
  openPage('/', {
    pages: { index: Page },
    viewer: { id: 'mina' } as Viewer,
    answers: { '/comment-translation-preference': { available: true, enabled: true } },
  })
  const choice = screen.getByTestId('auto-translate-comments')
  await waitFor(() => expect(choice).toBeChecked())
  return choice
}

test('turns the switch back and shows an error when the service refuses the change', async () => {
  const choice = await openSwitch()
  let refuse = () => {}
  jest
    .mocked(api)
    .mockImplementation(
      () => new Promise((_, reject) => (refuse = () => reject(new ClientError('FORBIDDEN', '', 403)))),
    )
  fireEvent.press(choice)
  await waitFor(() => expect(choice).not.toBeChecked())
  await act(async () => refuse())
  await waitFor(() => expect(choice).toBeChecked())
  await screen.findByText(/Couldn't save/)
})

test('after a lost response, shows the saved setting once the service can be reached again', async () => {
  retryQueue.resume()
  const choice = await openSwitch()
  jest.useFakeTimers()
  let isAway = true
  jest.mocked(api).mockImplementation(async () => {
    if (isAway) throw new ClientError('NETWORK_ERROR', '', 0)
    return { available: true, enabled: false }
  })
  fireEvent.press(choice)
  await act(async () => jest.advanceTimersByTimeAsync(60_000))
  expect(choice).toBeChecked()
  isAway = false
  await act(async () => jest.advanceTimersByTimeAsync(60_000))
  expect(choice).not.toBeChecked()
})
