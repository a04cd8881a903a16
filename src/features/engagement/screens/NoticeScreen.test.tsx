import { screen } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import { openPage } from '@/design/fixtures/openPage'
import { NoticeScreen } from './NoticeScreen'

jest.mock('@/client/api')

test('shows that a deleted notice is no longer available, without a retry button', async () => {
  openPage('/', {
    pages: { index: () => <NoticeScreen id="n1" /> },
    answers: { '/notices/n1': new ClientError('NOT_FOUND', 'Gone.', 404) },
  })
  expect(await screen.findByText('This notice is no longer available.')).toBeOnTheScreen()
  expect(screen.queryByTestId('notice-retry')).not.toBeOnTheScreen()
})

test('shows the title and the text of a notice', async () => {
  const notice = { title: 'New on Friday', body: 'Three stories begin.', publishedAt: '2026-12-01T00:00:00Z' }
  openPage('/', { pages: { index: () => <NoticeScreen id="n1" /> }, answers: { '/notices/n1': notice } })
  expect(await screen.findByText('New on Friday')).toBeOnTheScreen()
  expect(screen.getByText('Three stories begin.')).toBeOnTheScreen()
})
