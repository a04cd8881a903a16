import { act, fireEvent, screen } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { PromoLink } from '@/contract/attribution'
import type { Viewer } from '@/contract/viewer'
import type { WorkDetail } from '@/contract/works'
import { asked, openPage } from '@/design/fixtures/openPage'
import { shared } from '@/platform/share/fake'
import { ShareButton } from './ShareButton'

jest.mock('@/client/api')

/** As much of a work as sharing reads, which the type can't express. */
const detail = {
  work: { id: 'w1', slug: 'night' },
  creator: { id: 'c1' },
  episodes: [{ id: 'e1', number: 1 }],
  canPromote: true,
} as unknown as WorkDetail

test('a promotion link whose answer was lost is found, not made twice', async () => {
  const made: PromoLink[] = []
  let reachable = true
  jest.mocked(api).mockImplementation(async (_path, { method } = {}) => {
    if (method === 'POST') {
      const link = { id: `l${made.length}`, source: 'blog', workId: 'w1', episodeNumber: 1 }
      made.push({ ...link, shortUrl: `https://short.example/r/${link.id}` } as PromoLink)
      reachable = false
    }
    if (!reachable) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
    return { items: [...made], sources: ['blog'] }
  })
  const Page = () => <ShareButton target={{ kind: 'episode', detail, episodeId: 'e1' }} />
  openPage('/', { pages: { index: Page }, viewer: { id: 'mina' } as Viewer })
  await act(async () => fireEvent.press(screen.getByTestId('watch-share')))
  await act(async () => fireEvent.press(screen.getByText('blog')))
  expect(shared).toEqual([])

  reachable = true
  await act(async () => fireEvent.press(screen.getByText('blog')))
  expect(shared).toEqual([expect.stringContaining('/r/l0')])
  expect(asked('promo-links').filter(([, options]) => options?.method === 'POST')).toHaveLength(1)
})
