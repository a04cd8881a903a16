import { render, screen } from '@testing-library/react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { CoinTargetCard } from './CoinTargetCard'

const nothing = () => {}

test.each([
  ['shows no reload button while the balance loads', { loading: true, failed: false }, false],
  ['shows a reload button when the balance could not be loaded', { loading: false, failed: true }, true],
  ['keeps the reload button during a retry', { loading: true, failed: true }, true],
])('when coins are needed for a Thanks, the card %s', (_how, state, told) => {
  const target = { coins: 500, title: 'Nine minutes', thanksEpisodeId: 'e1' }
  render(
    <VordaTestProvider>
      <CoinTargetCard target={target} usable={null} {...state} onReload={nothing} onBack={null} />
    </VordaTestProvider>,
  )
  expect(screen.queryByTestId('coin-target-refresh') !== null).toBe(told)
})
