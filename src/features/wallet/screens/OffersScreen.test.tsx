import { act, fireEvent, screen } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { OffersScreen } from './OffersScreen'

jest.mock('@/client/api')

const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const offer = { id: 'o1', version: 1, coins: 40, unit: 'EPISODE', episodeIds: ['e1'], accessMode: 'RENTAL' }
const detail = { work: { id: 'w1', title: 'Night' }, episodes: [{ id: 'e1', number: 1, title: 'One' }] }

test.each([
  ['was done', true, 'Balance: 60 coins', false],
  ['never arrived', false, 'Balance: 100 coins', true],
])('a rental without an answer that %s shows what is so', async (_how, arrives, balance, doubtful) => {
  let rented = false
  const answers: Record<string, () => unknown> = {
    '/api/works/night?locale=en': () => detail,
    '/api/beta/works/w1/coin-offers': () => [
      { ...offer, available: !rented, unavailableReason: rented ? 'ALREADY_OWNED' : null },
    ],
    '/api/beta/wallet': () => ({ balance: rented ? 60 : 100, frozen: false }),
    '/api/beta/rental-settings': () => ({ skipRentalConfirm: true }),
    '/api/beta/thanks-policy': () => null,
  }
  jest.mocked(api).mockImplementation(async path => {
    if (path !== '/api/beta/purchases') return answers[path]?.()
    rented = arrives
    throw LOST
  })
  const Page = () => <OffersScreen slug="night" episodeId={null} />
  openPage('/', { pages: { index: Page }, viewer: { id: 'mina' } as Viewer })
  const buy = await screen.findByTestId('buy-o1')
  await act(async () => fireEvent.press(buy))
  await screen.findByText(balance)
  expect(screen.queryAllByText('We could not confirm whether coins were charged.')).toHaveLength(
    doubtful ? 1 : 0,
  )
})
