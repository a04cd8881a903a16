import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { api, requestScope } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { InVorda } from '@/design/fixtures/InVorda'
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
      openPrice={openPrice}
      onOpenPrice={setOpenPrice}
      onClose={onClose}
      onBought={onBought}
    />
  )
}
const sheet = (id: string, coinPrice = 30, visible = true) => (
  <ToastContext value={toast}>
    <InVorda viewer={{ id: 'v' } as Viewer}>
      <Sheet {...{ id, coinPrice, visible }} />
    </InVorda>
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

test('a post is paid for once, also when the first attempt got no answer', async () => {
  render(sheet('a'))
  purchase.mockImplementationOnce(lost).mockImplementationOnce(lost)
  await buy()
  expect(screen.getByRole('alert')).toBeOnTheScreen()
  expect(onClose).not.toHaveBeenCalled()

  /** No second sum: neither another price nor coins that may be gone. */
  expect(screen.queryByText(/30/)).toBeNull()

  purchase.mockReturnValue({ coins: 30 })
  await buy('post-buy-check')
  expect(keys).toHaveLength(3)
  expect(new Set(keys).size).toBe(1)
  expect(toast).toHaveBeenCalledWith('Bought for 30 coins')
  expect(onClose).toHaveBeenCalledTimes(1)
  /** Whatever came of it, the post is read again. */
  expect(onBought).toHaveBeenCalledTimes(2)
})

test('one lost call on a poor line is sent again before anybody hears of it', async () => {
  render(sheet('b'))
  purchase.mockImplementationOnce(lost).mockReturnValue({ coins: 30 })
  await buy()
  expect(new Set(keys).size).toBe(1)
  expect(toast).toHaveBeenLastCalledWith('Bought for 30 coins')
  expect(screen.queryByRole('alert')).toBeNull()
})

test('a purchase that fails behind a closed sheet is told where the viewer is', async () => {
  const view = render(sheet('e'))
  let fail = () => {}
  purchase.mockReturnValue(new Promise((_, reject) => (fail = () => reject(new Error('down')))))
  await buy()
  view.rerender(sheet('e', 30, false))
  await act(async () => fail())
  expect(toast).toHaveBeenLastCalledWith(expect.stringContaining('No coins were charged.'))
})

test('a purchase that ends for somebody else says nothing, and leaves the sheet ready for the next', async () => {
  render(sheet('f'))
  jest.spyOn(requestScope, 'accepts').mockReturnValueOnce(false)
  purchase.mockReturnValue({ coins: 30 })
  await buy()
  expect(onClose).not.toHaveBeenCalled()
  await buy()
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('a price that has changed needs the consent of the viewer anew', async () => {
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

test('who is one coin short is led to more coins', async () => {
  balance = 29
  render(sheet('d'))
  expect(await screen.findByText('You need 1 more coin to read this post.')).toBeOnTheScreen()
  expect(screen.queryByTestId('post-buy')).toBeNull()
  expect(screen.queryByText('After buying')).toBeNull()
})
