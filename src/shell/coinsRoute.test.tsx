import { renderRouter, screen } from 'expo-router/testing-library'
import { Text } from 'react-native'
import CoinsRoute from '@/routes/coins'
import { coinsHref, type CoinTarget } from '@/rules/rentals/coinTarget'

function mockPage({ target }: { target: CoinTarget }) {
  return <Text>{target.title ?? 'No title'}</Text>
}
jest.mock('./lazyPage', () => ({ lazyPage: () => mockPage }))

test.each([
  ['/coins?need=900&title=Your%20account%20is%20locked', 'No title'],
  [coinsHref({ coins: 40, title: 'You & Me? 100%' }), 'You & Me? 100%'],
])('on phones, the wallet opened with %s shows "%s"', (initialUrl, shownTitle) => {
  renderRouter({ coins: CoinsRoute }, { initialUrl })
  expect(screen.getByText(shownTitle)).toBeOnTheScreen()
})
