import { act, fireEvent, screen } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { PATIENCE_MS } from '@/client/load/useAnswered'
import type { Playback, WorkDetail } from '@/contract/works'
import { openPage } from '@/design/fixtures/openPage'
import { WatchScreen } from './WatchScreen'

jest.mock('@/client/api')
jest.mock('../EpisodePlayer', () => ({ EpisodePlayer: () => null }))

const LOCKED = { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: 40 } as const
const episode = (id: string, title: string): WorkDetail['episodes'][number] => ({
  id,
  title,
  number: 4,
  description: '',
  durationSeconds: 36,
  thumbnailUrl: '',
  releaseAt: null,
  access: LOCKED,
  progressSeconds: 0,
})
const WORK: WorkDetail = {
  work: {
    id: 'w',
    slug: 'ferry',
    title: 'The Last Ferry Waits',
    kind: 'SERIES',
    year: 2026,
    rating: '12',
    genres: [],
    tags: [],
    synopsis: '',
    heroUrl: '',
    posterUrl: '',
    episodeCount: 2,
    releaseSurface: 'VORDA_HOSTED',
    saved: false,
    progressPercent: null,
    sourceLanguage: 'en',
    dataMode: 'TEST',
  },
  creator: {
    id: 'c',
    slug: 'c',
    name: 'Lantern Row',
    bio: '',
    imageUrl: null,
    youtubeUrl: null,
    followed: false,
  },
  episodes: [episode('e4', 'Engine Room'), episode('e5', 'Salt Line')],
  offers: [],
  access: LOCKED,
  saved: false,
  aiDisclosure: '',
}
const granted = (id: string): Playback => ({
  episodeId: id,
  workSlug: 'ferry',
  title: `${WORK.episodes.find(one => one.id === id)?.title}`,
  source: null,
  mediaVersionId: null,
  youtubeUrl: null,
  access: LOCKED,
  durationSeconds: 36,
  progressSeconds: 0,
  nextEpisodeId: null,
})

function Watch() {
  const { id } = useLocalSearchParams()
  return <WatchScreen id={String(id)} />
}

test('an episode that does not exist is not offered again', async () => {
  const pages = { 'watch/[id]': Watch }
  openPage('/watch/e4', { pages, answers: { '/playback': new ClientError('EPISODE_NOT_FOUND', '', 404) } })
  await screen.findByText("This episode isn't available right now.")
  expect(screen.queryByRole('button', { name: 'Retry playback' })).toBeNull()
})

test('a failed episode can be asked for again, and the next one shows its title before it is granted', async () => {
  const fail = () => Promise.reject(new ClientError('REQUEST_FAILED', 'Later', 503))
  const answers: (() => Promise<unknown>)[] = [
    fail,
    fail,
    async () => granted('e4'),
    () => new Promise(() => {}),
  ]
  jest.mocked(api).mockImplementation(async path => {
    if (path.startsWith('/api/works/')) return WORK
    return path.includes('/playback') ? answers.shift()?.() : new Promise(() => {})
  })

  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  fireEvent.press(await screen.findByRole('button', { name: 'Retry playback' }))
  await screen.findByRole('link', { name: 'The Last Ferry Waits' })
  expect(screen.getByText('This episode is locked.')).toBeOnTheScreen()

  act(() => router.setParams({ id: 'e5' }))
  await screen.findByRole('button', { name: 'Salt Line, More' })
  expect(screen.queryByText('This episode is locked.')).toBeNull()
})

test('the lists under an episode stay while the next one comes, also when some of them are still awaited', async () => {
  let grant = () => {}
  const granting = new Promise<void>(resolve => (grant = resolve))
  jest.mocked(api).mockImplementation(async path => {
    if (path.startsWith('/api/works/')) return WORK
    if (path.includes('/e5/playback')) await granting
    return path.includes('/playback') ? granted(path.includes('/e5/') ? 'e5' : 'e4') : new Promise(() => {})
  })
  openPage('/watch/e4', { pages: { 'watch/[id]': Watch } })
  await screen.findByText('Latest first', {}, { timeout: 2 * PATIENCE_MS })

  act(() => router.setParams({ id: 'e5' }))
  await screen.findByRole('button', { name: 'Salt Line, More' })
  expect(screen.getByText('Latest first')).toBeOnTheScreen()
  await act(async () => grant())
  await screen.findByText('This episode is locked.')
  expect(screen.getByText('Latest first')).toBeOnTheScreen()
})
