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

test('guests can sign in from the library and then return to it, or load their session again', async () => {
  const refresh = jest.fn(async () => true)
  openPage('/library', {
    pages: { library: LibraryScreen, 'sign-in': () => null },
    failure: new Error('No connection.'),
    actions: { refresh },
  })
  fireEvent.press(screen.getByTestId('library-sign-in'))
  expect(currentPath()).toBe('/sign-in?returnTo=%2Flibrary')
  act(() => router.back())
  // Signed-in viewers also see this page when their session has failed to load.
  await act(async () => fireEvent.press(screen.getByText('Refresh session')))
  expect(refresh).toHaveBeenCalledTimes(1)
})

test('purchased episodes show whether they were refunded, or else how long they can be watched', async () => {
  const purchase = {
    kind: 'EPISODE',
    workTitle: 'Night Shift',
    coins: 30,
    episodeNumbers: [4],
    createdAt: at,
  }
  const purchases = [
    { ...purchase, id: 'o1', status: 'REFUNDED' },
    { ...purchase, id: 'o2', status: 'PAID' },
  ]
  const empty = { items: [], total: 0, nextOffset: null }
  openPage('/library', {
    pages: { library: LibraryScreen },
    viewer: { id: 'mina' } as Viewer,
    answers: {
      '/library-page': empty,
      '/library-activity': { ...empty, items: purchases },
      '/purchases/o1': { status: 'REFUNDED', accessMode: 'RENTAL' },
      '/purchases/o2': { status: 'PAID', accessMode: 'RENTAL', rentalState: 'EXPIRED' },
    },
  })
  expect(await screen.findAllByText('Expired · Rent again')).toHaveLength(1)
  expect(screen.getAllByText(/^Refunded/)).toHaveLength(1)
  expect(screen.getAllByText('Night Shift')).toHaveLength(2)
})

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
  expect(screen.getByText('30 coins')).toBeOnTheScreen()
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
