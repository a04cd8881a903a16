import { render, screen } from '@testing-library/react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { CoinTargetCard } from './CoinTargetCard'

const nothing = () => {}

test.each([
  ['is loading shows no reload button', { loading: true, failed: false }, false],
  ['could not be loaded shows a reload button', { loading: false, failed: true }, true],
  ['is loading again after a failure keeps the reload button', { loading: true, failed: true }, true],
])('a Thanks whose balance %s', (_how, state, told) => {
  const target = { coins: 500, title: 'Nine minutes', thanksEpisodeId: 'e1' }
  render(
    <VordaTestProvider>
      <CoinTargetCard target={target} usable={null} {...state} onReload={nothing} onBack={null} />
    </VordaTestProvider>,
  )
  expect(screen.queryByTestId('coin-target-refresh') !== null).toBe(told)
})
