import { render, screen } from '@testing-library/react-native'
import { InVorda } from '@/design/fixtures/InVorda'
import { TargetBox } from './TargetBox'

const nothing = () => {}

test.each([
  ['are being counted', { loading: true, failed: false }, false],
  ['could not be counted', { loading: false, failed: true }, true],
  ['are counted again after that', { loading: true, failed: true }, true],
])('while coins %s, a Thanks says so only if that has failed', (_how, state, told) => {
  const target = { coins: 500, title: 'Nine minutes', thanksEpisodeId: 'e1' }
  render(
    <InVorda>
      <TargetBox target={target} usable={null} {...state} onReload={nothing} onBack={null} />
    </InVorda>,
  )
  expect(screen.queryByTestId('coin-target-refresh') !== null).toBe(told)
})
