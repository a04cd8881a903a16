import { fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { KLinkButton } from './KLinkButton'
import { KListRow } from './KListRow'
import { KSectionHead } from './KSectionHead'

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))

test('a link calls onPress before it opens its page', () => {
  const steps: string[] = []
  jest.mocked(router.push).mockImplementation(page => void steps.push(String(page)))
  render(
    <VordaTestProvider>
      <KLinkButton href="/coins" onPress={() => steps.push('button')}>
        Buy coins
      </KLinkButton>
      <KListRow href="/language" onPress={() => steps.push('row')} label="Language" />
      <KSectionHead title="New this week" more={{ href: '/new' }} />
    </VordaTestProvider>,
  )
  for (const name of ['Buy coins', 'Language', 'New this week · View all']) {
    fireEvent.press(screen.getByRole('link', { name }))
  }
  expect(steps).toEqual(['button', '/coins', 'row', '/language', '/new'])
})
