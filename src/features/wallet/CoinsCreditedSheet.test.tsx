import { act, render, screen } from '@testing-library/react-native'
import type { CoinTopUp } from '@/contract/commerce'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { screenReader } from '@/platform/screenReader'
import { CoinsCreditedSheet } from './CoinsCreditedSheet'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const order: CoinTopUp = {
  id: 'top-up',
  packId: 'pack',
  coins: 910,
  amountMinor: 999,
  currency: 'USD',
  charged: null,
  checkoutId: 'order',
  status: 'PAID',
  isTest: false,
  createdAt: '2026-11-02T09:00:00.000Z',
}

test.each([
  ['announces the coins and closes by itself', false, 1],
  ['stays open with a "Done" button when a screen reader is on', true, 0],
])('the sheet for added coins %s', async (_, readAloud, times) => {
  jest.useFakeTimers()
  jest.spyOn(screenReader, 'isOn').mockResolvedValue(readAloud)
  const say = jest.spyOn(screenReader, 'announce')
  say.mockClear()
  const onDone = jest.fn()
  const sheet = (news: CoinTopUp | null) => (
    <VordaTestProvider>
      <CoinsCreditedSheet order={news} balance={1030} onDone={onDone} action={null} storeName="the store" />
    </VordaTestProvider>
  )
  render(sheet(null))
  await act(() => jest.advanceTimersByTimeAsync(0))
  screen.rerender(sheet(order))
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  expect(onDone).toHaveBeenCalledTimes(times)
  expect(say.mock.calls).toEqual(readAloud ? [] : [['910 coins added']])
  expect(screen.queryAllByText('Done')).toHaveLength(readAloud ? 1 : 0)
  jest.useRealTimers()
})
