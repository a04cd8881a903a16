import { act, render, screen } from '@testing-library/react-native'
import type { CoinPack } from '@/contract/commerce'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { SKELETON_DELAY_MS } from '@/design/skeleton/useAfterDelay'
import { CoinPackList } from './CoinPackList'

const nothing = async () => null
const starter = { offer: null, open: false, loading: false, error: null, settled: true }
const pack = { id: 'p490', code: 'PACK_490', coins: 490, bonusCoins: 0 } as CoinPack

test('a coin pack is disabled until it can be bought for the first time, but not during a short pause later', () => {
  jest.useFakeTimers()
  const list = (disabled: boolean) => (
    <VordaTestProvider>
      <CoinPackList
        starter={{ ...starter, refresh: nothing, retry: nothing }}
        statusTestID="status"
        packs={[pack]}
        testIDPrefix=""
        price={() => '$4.99'}
        disabled={disabled}
        busyId={null}
        recommendedPackId={null}
        minimumPackId={null}
        onPick={() => {}}
      />
    </VordaTestProvider>
  )
  render(list(true))
  const option = screen.getByTestId('PACK_490')
  expect(option).toBeDisabled()
  screen.rerender(list(false))
  expect(option).toBeEnabled()
  screen.rerender(list(true))
  expect(option).toBeEnabled()
  act(() => jest.advanceTimersByTime(SKELETON_DELAY_MS))
  expect(option).toBeDisabled()
  jest.useRealTimers()
})
