import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { api, sessionRequestScope } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { ToastContext } from '@/design/toast/useToast'
import { postCopy } from '@/rules/channels/postCopy'
import { recordOf } from '@/rules/recordOf'
import { PostBuySheet } from './PostBuySheet'

jest.mock('@/client/api')
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

let balance: number
const keys: unknown[] = []
const purchase = jest.fn<unknown, []>()

beforeEach(() => {
  balance = 30
  keys.length = 0
  purchase.mockReset()
  jest.mocked(api).mockImplementation(async (path: string, options): Promise<never> => {
    const answer = (data: object) => data as never
    if (path === '/api/beta/wallet') return answer({ balance, frozen: false, entries: [] })
    keys.push(recordOf(options?.body)?.idempotencyKey)
    return answer(purchase() as object)
  })
})
afterEach(() => loadClient.clear())

const toast = jest.fn()
const onClose = jest.fn()
const onBought = jest.fn(async () => {})
beforeEach(() => [onClose, onBought].forEach(told => told.mockClear()))
function Sheet({ id, coinPrice, visible }: { id: string; coinPrice: number; visible: boolean }) {
  const [openPrice, setOpenPrice] = useState<number | null>(null)
  return (
    <PostBuySheet
      post={{ id, title: 'Letters', coinPrice }}
      visible={visible}
      copy={postCopy('en')}
      unconfirmedPrice={openPrice}
      onUnconfirmedPrice={setOpenPrice}
      onClose={onClose}
      onBought={onBought}
    />
  )
}
const sheet = (id: string, coinPrice = 30, visible = true) => (
  <ToastContext value={toast}>
    <VordaTestProvider viewer={{ id: 'v' } as Viewer}>
      <Sheet {...{ id, coinPrice, visible }} />
    </VordaTestProvider>
  </ToastContext>
)
const buy = async (buttonId = 'post-buy') => {
  const button = await screen.findByTestId(buttonId)
  await act(async () => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
}
const lost = () => {
  throw new ClientError('NETWORK_ERROR', 'Offline', 0)
}

test('charges once when the first attempt got no response and the viewer tries again', async () => {
  render(sheet('a'))
  purchase.mockImplementationOnce(lost).mockImplementationOnce(lost)
  await buy()
  expect(screen.getByRole('alert')).toBeOnTheScreen()
  expect(onClose).not.toHaveBeenCalled()

  // The price is hidden, because the coins may already have been spent.
  expect(screen.queryByText(/30/)).toBeNull()

  purchase.mockReturnValue({ coins: 30 })
  await buy('post-buy-check')
  expect(keys).toHaveLength(3)
  expect(new Set(keys).size).toBe(1)
  expect(toast).toHaveBeenCalledWith('Bought for 30 coins')
  expect(onClose).toHaveBeenCalledTimes(1)
  // The post is reloaded after each attempt.
  expect(onBought).toHaveBeenCalledTimes(2)
})

test('sends a purchase again after one lost response, without showing an error', async () => {
  render(sheet('b'))
  purchase.mockImplementationOnce(lost).mockReturnValue({ coins: 30 })
  await buy()
  expect(new Set(keys).size).toBe(1)
  expect(toast).toHaveBeenLastCalledWith('Bought for 30 coins')
  expect(screen.queryByRole('alert')).toBeNull()
})

test('shows a toast when a purchase fails after the sheet was closed', async () => {
  const view = render(sheet('e'))
  let fail = () => {}
  purchase.mockReturnValue(new Promise((_, reject) => (fail = () => reject(new Error('down')))))
  await buy()
  view.rerender(sheet('e', 30, false))
  await act(async () => fail())
  expect(toast).toHaveBeenLastCalledWith(expect.stringContaining('No coins were charged.'))
})

test('ignores the result of a purchase if another viewer has signed in meanwhile', async () => {
  render(sheet('f'))
  jest.spyOn(sessionRequestScope, 'accepts').mockReturnValueOnce(false)
  purchase.mockReturnValue({ coins: 30 })
  await buy()
  expect(onClose).not.toHaveBeenCalled()
  await buy()
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('a purchase uses a new idempotency key when the price has changed', async () => {
  const view = render(sheet('c'))
  purchase.mockImplementation(() => {
    throw new ClientError('CHANNEL_POST_PRICE_CHANGED', 'Changed', 409)
  })
  await buy()
  balance = 40
  view.rerender(sheet('c', 40))
  await act(() => loadClient.refetchQueries())
  await buy()
  expect(new Set(keys).size).toBe(2)
})

test('shows how many coins remain after buying a post', async () => {
  balance = 100
  render(sheet('g'))
  expect(await screen.findByText('70 coins')).toBeOnTheScreen()
})

test('shows how many coins are missing instead of the buy button', async () => {
  balance = 29
  render(sheet('d'))
  expect(await screen.findByText('You need 1 more coin to read this post.')).toBeOnTheScreen()
  expect(screen.queryByTestId('post-buy')).toBeNull()
  expect(screen.queryByText('After buying')).toBeNull()
})
