import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { openedUrls } from '@/platform/links/fake'
import { TopUpReceiptScreen } from './TopUpReceiptScreen'

jest.mock('@/client/api')

const paid = { id: 't1', coins: 490, status: 'PAID', isTest: true, createdAt: '2026-12-24T10:00:00Z' }
const refunded = { ...paid, status: 'REFUNDED' }

test('the receipt of a store payment shows its price, and opens the purchase history of the store', async () => {
  const charged = { amountMinor: 499, currency: 'USD' }
  openPage('/', {
    pages: { index: () => <TopUpReceiptScreen id="t1" /> },
    viewer: { id: 'mina' } as Viewer,
    config: { payments: 'STORE' } as PublicConfig,
    answers: { '/top-ups/t1': { ...paid, isTest: false, charged } },
  })
  expect(await screen.findByText('$4.99')).toBeOnTheScreen()
  fireEvent.press(screen.getByTestId('top-up-store-history'))
  expect(openedUrls).toEqual([expect.stringContaining('play.google.com')])
})

/** Opens a receipt and presses "refund". The service returns `answers` in turn; null is a lost response. */
async function pressRefund(...answers: (typeof paid | null)[]) {
  jest.mocked(api).mockImplementation(async () => {
    const answer = answers.shift()
    if (answer) return answer
    throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
  })
  openPage('/', {
    pages: { index: () => <TopUpReceiptScreen id="t1" /> },
    viewer: { id: 'mina' } as Viewer,
    config: { payments: 'TEST' } as PublicConfig,
  })
  fireEvent.press(await screen.findByTestId('refund-test-topup'))
}

test("after a refund, does not offer the refund again even if the receipt can't be reloaded", async () => {
  await pressRefund(paid, refunded)
  await waitFor(() => expect(screen.queryByTestId('refund-test-topup')).not.toBeOnTheScreen())
})

test('shows an error instead of the receipt when it is unknown whether the refund succeeded', async () => {
  await pressRefund(paid, null, null, null, refunded)
  await screen.findByText("We couldn't load this receipt")
  fireEvent.press(screen.getByTestId('top-up-receipt-retry'))
  await screen.findByText('Refunded by the store')
  expect(screen.queryByText('Lost.')).not.toBeOnTheScreen()
})
