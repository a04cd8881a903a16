import { act, renderHook } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { InVorda } from '@/design/fixtures/InVorda'
import { useInstantRent } from './useInstantRent'

jest.mock('@/client/api')
afterEach(() => loadClient.clear())

const offer = { id: 'o1', version: 1, coins: 40, unit: 'EPISODE', episodeIds: ['e1'], available: true }
const owned = { ...offer, available: false, unavailableReason: 'ALREADY_OWNED' }
const refusal = (code: string, status: number) => new ClientError(code, 'No.', status)
const paid = { status: 'PAID', rentalState: 'ACTIVE' }
const sheet = { decision: 'SHEET', reason: null, unanswered: null }

test.each([
  ['rents at once', offer, [paid], { decision: 'RENT', coins: 40 }],
  [
    'one whose answer is lost once',
    offer,
    [refusal('NETWORK_ERROR', 0), paid],
    { decision: 'RENT', coins: 40 },
  ],
  [
    'nobody knows what it cost',
    offer,
    [refusal('NETWORK_ERROR', 0), refusal('NETWORK_ERROR', 0)],
    { ...sheet, reason: 'network', unanswered: 40 },
  ],
  ['is rented already', owned, [], sheet],
  ['was rented on another phone just now', offer, [refusal('ALREADY_OWNED', 409)], sheet],
])('an episode for viewers who are not asked: %s', async (_, listed, purchases, result) => {
  const answers: Record<string, unknown> = {
    '/api/beta/works/w1/coin-offers': [listed],
    '/api/beta/wallet': { balance: 100, frozen: false },
    '/api/beta/rental-settings': { skipRentalConfirm: true },
  }
  const left = [...purchases]
  jest.mocked(api).mockImplementation(async path => {
    const answer = path === '/api/beta/purchases' ? left.shift() : answers[path]
    if (answer instanceof Error) throw answer
    return answer
  })
  const wrapper = ({ children }: { children: React.ReactNode }) => (
    <InVorda viewer={{ id: 'mina' } as Viewer}>{children}</InVorda>
  )
  const { result: hook } = renderHook(() => useInstantRent('mina'), { wrapper })
  expect(await act(() => hook.current.rent('w1', 'e1'))).toEqual(result)
  await act(() => new Promise(setImmediate)) // the coins are read again
})
