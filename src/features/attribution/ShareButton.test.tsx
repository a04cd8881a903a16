import { act, fireEvent, screen } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { PromoLink } from '@/contract/attribution'
import type { Viewer } from '@/contract/viewer'
import { asked, openPage } from '@/design/fixtures/openPage'
import { workDetail } from '@/features/catalog/fixtures/workDetail'
import { shared } from '@/platform/share/fake'
import { ShareButton } from './ShareButton'

jest.mock('@/client/api')

const detail = { ...workDetail(1), canPromote: true }

test('a promotion link whose answer was lost is found, not made twice', async () => {
  const made: PromoLink[] = []
  let reachable = true
  jest.mocked(api).mockImplementation(async (_path, { method } = {}) => {
    if (method === 'POST') {
      const link = { id: `l${made.length}`, source: 'blog', workId: detail.work.id, episodeNumber: 1 }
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
