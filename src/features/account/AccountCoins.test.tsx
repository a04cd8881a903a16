import { act, fireEvent, screen } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { afterWrite } from '@/client/load/afterWrite'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { delay } from '@/rules/runLater'
import { AccountCoins } from './AccountCoins'

jest.mock('@/client/api')

test('the error about the balance stays visible during an automatic reload, but pressing retry shows a spinner and then the coins', async () => {
  jest.mocked(api).mockRejectedValue(new ClientError('NETWORK_ERROR', 'Lost.', 0))
  openPage('/', {
    pages: { index: () => <AccountCoins coinsDue={false} /> },
    viewer: { id: 'mina' } as Viewer,
  })
  const retry = await screen.findByTestId('menu-coins-retry')
  let arrive = () => {}
  jest.mocked(api).mockReturnValue(new Promise(resolve => void (arrive = () => resolve({ balance: 1250 }))))
  afterWrite(loadClient, 'POST', '/api/beta/attendance/claims')
  await act(() => delay(50))
  expect(screen.getByTestId('menu-coins-error')).toBeTruthy()
  fireEvent.press(retry)
  expect(await screen.findByTestId('menu-coins-loading')).toBeTruthy()
  await act(async () => arrive())
  expect(await screen.findByText('1,250')).toBeOnTheScreen()
})
