import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { afterWrite } from '@/client/load/afterWrite'
import { loadClient } from '@/client/load/loadClient'
import { mockResponses, openPage, currentPath } from '@/design/fixtures/openPage'
import { unfinishedEpisode } from '@/features/catalog/fixtures/unfinishedEpisode'
import { catalogWork } from '@/features/catalog/fixtures/catalogWork'
import { LibraryScreen } from './LibraryScreen'

jest.mock('@/client/api')

const work = catalogWork()
const at = '2026-12-01T00:00:00Z'
const list = (item: object) => ({ items: [item], total: 1, nextOffset: null })
const saved = (title: string) => list({ id: title, kind: 'saved', work: { ...work, title } })

test('each item of the library opens its page, and a newly saved work is shown when the viewer returns', async () => {
  const paid = {
    id: 'o1',
    kind: 'THANKS',
    workTitle: 'Night Shift',
    status: 'PAID',
    coins: 100,
    createdAt: at,
  }
  const post = { id: 'p1', title: 'How the tide was made', body: '', work, purchasedAt: at, paidCoins: 30 }
  openPage('/library', {
    pages: { library: LibraryScreen, '[...page]': () => null },
    viewer: { id: 'mina' } as Viewer,
    config: { workPosts: true } as PublicConfig,
    answers: {
      '/api/me/library-page?section=following': list({ id: 'f', kind: 'following', channel: work.channel }),
      '/api/me/library-page?section=continue': list(unfinishedEpisode),
      '/api/me/library-page?section=saved': saved('Kept'),
      '/library-activity': list(paid),
      '/purchased-posts': list(post),
    },
  })
  await screen.findByRole('link', { name: /^Kept/ })
  for (const [name, path] of [
    [/Cold Harbour · Episode 9/, '/watch/e9'],
    ['Moonwell', '/creator/moonwell'],
    [/^Night Shift/, '/thanks/o1'],
    [/How the tide was made/, '/post/p1'],
  ] as const) {
    fireEvent.press(screen.getByRole(path.startsWith('/watch') ? 'button' : 'link', { name }))
    expect(currentPath()).toBe(path)
    act(() => router.back())
  }

  act(() => router.push('/work/w2'))
  afterWrite(loadClient, 'POST', '/api/me/saves/w2')
  mockResponses({ '/api/me/library-page?section=saved': saved('Just saved') })
  act(() => router.back())
  await screen.findByRole('link', { name: /^Just saved/ })
})
