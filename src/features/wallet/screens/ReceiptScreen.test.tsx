import { fireEvent, screen } from '@testing-library/react-native'
import { ClientError } from '@/client/http/ClientError'
import { retryQueue } from '@/client/retryQueue'
import type { Viewer } from '@/contract/viewer'
import { mockResponses, openPage, currentPath } from '@/design/fixtures/openPage'
import { ReceiptScreen } from './ReceiptScreen'

jest.mock('@/client/api')

const held = {
  id: 't1',
  episodeId: 'e1',
  workTitle: 'Cold Harbour',
  status: 'PAID',
  coins: 100,
  commentId: 'c1',
  messageStatus: 'HELD',
  createdAt: '2026-12-24T10:00:00Z',
}
const published = { ...held, messageStatus: 'PUBLISHED' }

test.each([
  ['succeeds', published],
  ['succeeds, but gets no response', new ClientError('NETWORK_ERROR', 'The answer is lost.', 0)],
])(
  'when publishing the comment of a Thanks %s, the receipt shows the comment as published, with a link to it',
  async (_, told) => {
    openPage('/', {
      pages: { index: () => <ReceiptScreen id="t1" kind="thanks" />, 'watch/[id]': () => null },
      viewer: { id: 'mina' } as Viewer,
      answers: { '/thanks/t1': held },
    })
    retryQueue.resume()
    const publish = await screen.findByText('Retry comment publication')
    mockResponses({ '/thanks/t1/message': told, '/thanks/t1': published })
    fireEvent.press(publish)
    expect(await screen.findByText('Your support comment is published.')).toBeOnTheScreen()
    expect(screen.queryByText('The service is unavailable. Please try again.')).not.toBeOnTheScreen()
    retryQueue.pause()
    fireEvent.press(screen.getByText('View support comment'))
    expect(currentPath()).toBe('/watch/e1?comment=c1')
  },
)

test('the receipt of a rental shows its price and state, and links to its episode', async () => {
  const { commentId: _, ...paid } = held
  const rental = { ...paid, id: 'p1', episodeIds: ['e1'], expiresAt: '2027-12-24T10:00:00Z' }
  openPage('/', {
    pages: { index: () => <ReceiptScreen id="p1" />, 'watch/[id]': () => null },
    viewer: { id: 'mina' } as Viewer,
    answers: { '/purchases/p1': { ...rental, rentalState: 'ACTIVE' } },
  })
  expect(await screen.findByText('100 coins')).toBeOnTheScreen()
  expect(screen.getByText(/^Watch until Dec 24, 2027/)).toBeOnTheScreen()
  mockResponses({ '/purchases/p1': { ...rental, rentalState: 'EXPIRED' } })
  fireEvent.press(await screen.findByText('Refresh receipt'))
  expect(await screen.findByText('Expired · Rent again')).toBeOnTheScreen()
  fireEvent.press(await screen.findByText('Watch episode'))
  expect(currentPath()).toBe('/watch/e1')
})
