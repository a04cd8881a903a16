import { fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { CreatorDetail } from '@/contract/catalog'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { ChannelFeed } from './ChannelFeed'

jest.mock('expo-router', () => ({
  usePathname: () => '/creator/lantern',
  useNavigation: () => ({ isFocused: () => true }),
  router: { push: jest.fn() },
}))
jest.mock('@/client/api')

afterEach(() => loadClient.clear())

test('keeps the loaded posts when the next page fails, and loads that page on "Try again"', async () => {
  const page = (body: string, nextOffset: number | null) => ({
    items: [{ id: body, body, createdAt: '2026-01-01T00:00:00Z' }],
    nextOffset,
  })
  jest
    .mocked(api)
    .mockResolvedValueOnce(page('First', 20))
    .mockRejectedValueOnce(new ClientError('NETWORK_ERROR', 'Offline', 0))
    .mockResolvedValueOnce(page('Second', null))
  render(
    <VordaTestProvider>
      <ChannelFeed channel={{ id: 'c', slug: 'lantern', name: 'Lantern Row' } as CreatorDetail} />
    </VordaTestProvider>,
  )
  fireEvent.press(await screen.findByText('More posts'))
  fireEvent.press(await screen.findByText('Try again'))
  await screen.findByText('Second')
  screen.getByText('First')
  expect(jest.mocked(api).mock.lastCall?.[0]).toContain('offset=20')
})

test('shows a post of 320 characters in full, and a longer one in 8 lines until "Read more" is pressed', async () => {
  const whole = {
    id: 'whole',
    body: 'a'.repeat(320),
    bodyHtml: '<p>a</p>',
    createdAt: '2026-01-01T00:00:00Z',
  }
  const cut = { ...whole, id: 'cut', body: 'b'.repeat(321) }
  jest.mocked(api).mockResolvedValueOnce({ items: [whole, cut], nextOffset: null })
  render(
    <VordaTestProvider>
      <ChannelFeed channel={{ id: 'c', slug: 'lantern', name: 'Lantern Row' } as CreatorDetail} />
    </VordaTestProvider>,
  )
  const lines = (body: string) => screen.getByText(body).props.numberOfLines
  await screen.findByText('Read more')
  expect(lines(whole.body)).toBeUndefined()
  expect(lines(cut.body)).toBe(8)
  fireEvent.press(screen.getByText('Read more'))
  expect(lines(cut.body)).toBeUndefined()
})

test('a post for adults opens the age check, which returns to the post', async () => {
  const post = { id: 'p1', title: 'Letters', body: '', ageLocked: true, createdAt: '2026-01-01T00:00:00Z' }
  jest.mocked(api).mockResolvedValueOnce({ items: [post], nextOffset: null })
  render(
    <VordaTestProvider>
      <ChannelFeed channel={{ id: 'c', slug: 'lantern', name: 'Lantern Row' } as CreatorDetail} />
    </VordaTestProvider>,
  )
  fireEvent.press(await screen.findByRole('link', { name: 'Verify your age' }))
  expect(router.push).toHaveBeenLastCalledWith('/verify-age?next=%2Fpost%2Fp1')
})
