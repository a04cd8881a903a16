import { render, screen, userEvent } from '@testing-library/react-native'
import { router } from 'expo-router'
import { TextInput } from 'react-native'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { Session } from './Session'

jest.mock('expo-router', () => ({ router: { push: jest.fn() }, usePathname: () => '/account' }))

const viewer = (id: string) => ({ id, name: id }) as Viewer
const page = (id: string | null) => (
  <VordaTestProvider viewer={id ? viewer(id) : null}>
    <Session>
      <TextInput accessibilityLabel="Note" />
    </Session>
  </VordaTestProvider>
)

test('a guest gets a sign-in link that leads back to the page', async () => {
  render(page(null))
  await userEvent.press(screen.getByRole('link', { name: 'Sign in' }))
  expect(router.push).toHaveBeenCalledWith('/sign-in?returnTo=%2Faccount')
})

test('clears the input on the page when another viewer signs in', () => {
  render(page('mina'))
  const note = screen.getByLabelText('Note')
  screen.rerender(page('mina'))
  expect(screen.getByLabelText('Note')).toBe(note)
  screen.rerender(page('jun'))
  expect(screen.getByLabelText('Note')).not.toBe(note)
})
