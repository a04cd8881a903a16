import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { CommentTranslationPreference } from './CommentTranslationPreference'

jest.mock('@/client/api')

test('a choice that the service refuses goes back, and the viewer is told', async () => {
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

  let refuse = () => {}
  jest
    .mocked(api)
    .mockImplementation(
      () => new Promise((_, reject) => (refuse = () => reject(new ClientError('FORBIDDEN', '', 403)))),
    )
  await act(async () => fireEvent.press(choice))
  expect(choice).not.toBeChecked()
  await act(async () => refuse())
  expect(choice).toBeChecked()
  await screen.findByText(/Couldn't save/)
})
