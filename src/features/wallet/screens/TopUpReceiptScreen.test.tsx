import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { TopUpReceiptScreen } from './TopUpReceiptScreen'

jest.mock('@/client/api')

test('what was given back is not offered again, though nothing can be read after it', async () => {
  const paid = { id: 't1', coins: 490, status: 'PAID', isTest: true, createdAt: '2026-12-24T10:00:00Z' }
  const answers = [paid, { ...paid, status: 'REFUNDED' }]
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
  await waitFor(() => expect(screen.queryByTestId('refund-test-topup')).not.toBeOnTheScreen())
})
