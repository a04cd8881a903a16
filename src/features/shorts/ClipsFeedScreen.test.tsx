import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { TextInput, View } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { ClipFeedItem } from '@/contract/catalog'
import type { Viewer } from '@/contract/viewer'
import type { UiLocale } from '@/copy/locales'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { ToastContext } from '@/design/toast/useToast'
import { workShort } from '@/features/catalog/fixtures/workDetail'
import { appActivity } from '@/platform/appActivity/fake'
import { PictureView } from '@/platform/picture'
import { sharedTexts } from '@/platform/share/fake'
import { VideoView } from '@/platform/video'
import { players } from '@/platform/video/fake'
import { ClipsFeedScreen } from './ClipsFeedScreen'

jest.mock('@/client/api')
afterEach(() => {
  jest.useRealTimers()
  appActivity.change(true)
  players.splice(0)
  sharedTexts.splice(0)
})

const HEIGHT = 800
const TAP = { nativeEvent: { pageX: 100, pageY: 200 } }
const mina = { id: 'mina', emailVerified: true } as Viewer

const short = (number: number): ClipFeedItem => ({
  ...workShort(`s${number}`, { description: `Scene ${number}`, streamUrl: `/media/${number}.mp4` }),
  width: 1080,
  height: 1920,
  work: { id: 'w1', slug: 'ferry', title: 'The Last Ferry Waits', genres: [], posterUrl: '' },
  channel: { id: 'c1', slug: 'moonwell', name: 'Moonwell', imageUrl: null, followed: false },
  watch: { episodeId: 'e1', number: 1 },
})
const page = (first: number, last: number, nextCursor: string | null) => ({
  items: Array.from({ length: last - first + 1 }, (_, index) => short(first + index)),
  nextCursor,
})

type Answer = (method: string) => unknown

const Clips = () => <ClipsFeedScreen />

/** Gives the feed the size of a phone. */
const layOut = async () =>
  fireEvent(await screen.findByTestId('clips-feed'), 'layout', {
    nativeEvent: { layout: { width: 360, height: HEIGHT, x: 0, y: 0 } },
  })
/** Opens the feed. `answers` maps a part of a request's path to the function that returns its response. */
async function begin(answers: Record<string, Answer>, viewer: Viewer | null = mina, clips = Clips) {
  jest.mocked(api).mockReset()
  jest.mocked(api).mockImplementation(async (path, { method = 'GET' } = {}) => {
    const [, give] = Object.entries(answers).find(([part]) => path.includes(part)) ?? []
    return give ? give(method) : new Promise(() => {})
  })
  const pages = { index: () => null, clips, '[...page]': () => null }
  openPage('/clips', { pages, viewer })
  await layOut()
}
async function open(...what: Parameters<typeof begin>) {
  await begin(...what)
  await screen.findByTestId('clips-pager')
}
async function turnTo(index: number) {
  const pager = screen.getByTestId('clips-pager')
  expect(pager).toHaveProp('scrollEnabled', true)
  const nativeEvent = { contentOffset: { x: 0, y: index * HEIGHT } }
  await act(async () => fireEvent(pager, 'momentumScrollEnd', { nativeEvent }))
}
/** Gives the pager its size, without which it renders only the first page. */
function renderPages(count: number) {
  const pager = screen.getByTestId('clips-pager')
  fireEvent(pager, 'layout', { nativeEvent: { layout: { width: 360, height: HEIGHT, x: 0, y: 0 } } })
  fireEvent(pager, 'contentSizeChange', 360, count * HEIGHT)
}
const playing = () =>
  players.filter(player => player.playing).map(({ source }) => String(source?.uri).split('/').at(-1))

test('plays one short at a time, and keeps the loaded shorts when the next page fails', async () => {
  let refused = true
  await open({
    'clips?limit=4': () => page(1, 4, 'next'),
    'clips?cursor=next': () => {
      if (refused) throw new ClientError('GONE', '', 404)
      return page(5, 5, null)
    },
  })
  for (const player of players) await act(async () => player.become('readyToPlay'))
  expect(playing()).toEqual(['1.mp4'])

  await turnTo(1)
  const further = await screen.findByText('More shorts could not load. Tap to retry.')
  expect(playing()).toEqual(['2.mp4'])
  refused = false
  await act(async () => fireEvent.press(further))
  for (const index of [2, 3, 4]) await turnTo(index)
  for (const player of players) await act(async () => player.become('readyToPlay'))
  expect(playing()).toEqual(['5.mp4'])
})

test('"Try again" loads the shorts after the first page failed', async () => {
  let refused = true
  await begin({
    'clips?limit=4': () => {
      if (refused) throw new ClientError('BUSY', '', 503)
      return page(1, 1, null)
    },
  })
  const retry = await screen.findByText('Try again')
  refused = false
  fireEvent.press(retry)
  expect(await screen.findByTestId('clips-pager')).toBeOnTheScreen()
})

test('a refused like is undone and shows an error', async () => {
  let refuse = () => {}
  const refused = new Promise((_, reject) => (refuse = () => reject(new ClientError('X', '', 403))))
  await open({
    'clips?limit=4': () => page(1, 1, null),
    '/s1/like': method => (method === 'PUT' ? refused : { liked: false, likeCount: 11 }),
  })
  await screen.findByText('11')
  fireEvent.press(screen.getByRole('button', { name: 'Like short' }))
  await screen.findByText('12')
  expect(screen.getByRole('button', { name: 'Unlike short', selected: true })).toBeOnTheScreen()
  await act(async () => refuse())
  expect(screen.getByText('11')).toBeOnTheScreen()
  expect(screen.getByRole('button', { name: 'Like short', selected: false })).toBeOnTheScreen()
  expect(screen.getByRole('alert')).toBeOnTheScreen()
})

test('a short that has played counts as viewed, and can be muted and liked', async () => {
  await open({
    'clips?limit=4': () => page(1, 2, null),
    '/s1/like': method => ({ liked: method === 'PUT', likeCount: method === 'PUT' ? 12 : 11 }),
  })
  for (const player of players) await act(async () => player.become('readyToPlay'))
  const watched = players.find(player => player.playing)
  if (watched) watched.currentTime = 3
  await waitFor(() =>
    expect(asked('/api/views')).toMatchObject([
      [expect.anything(), { body: { targetKind: 'CLIP', targetId: 's1' } }],
    ]),
  )

  fireEvent.press(screen.getByRole('button', { name: 'Pause short' }), TAP)
  fireEvent.press(await screen.findByRole('button', { name: 'Mute' }))
  // Simulates the play button of headphones.
  act(() => watched?.play())
  expect(screen.getByRole('button', { name: 'Pause short' })).toBeOnTheScreen()
  await turnTo(1)
  const next = players.find(player => player.playing)
  expect(next).toMatchObject({ muted: true, loop: true })

  await turnTo(0)
  const video = screen.getByRole('button', { name: 'Pause short' })
  fireEvent.press(video, TAP)
  fireEvent.press(video, TAP)
  await screen.findByText('12')
  // Another double tap must not remove the like.
  fireEvent.press(video, TAP)
  await act(async () => fireEvent.press(video, TAP))
  const unlike = expect.objectContaining({ body: { liked: false } })
  expect(asked('/s1/like')).not.toContainEqual([expect.anything(), unlike])
  expect(watched?.playing).toBe(true)
})

test('the next short plays even if the viewer has paused the one before', async () => {
  await open({ 'clips?limit=4': () => page(1, 2, null) })
  for (const player of players) await act(async () => player.become('readyToPlay'))
  fireEvent.press(screen.getByRole('button', { name: 'Pause short' }), TAP)
  await screen.findByRole('button', { name: 'Play short' })
  expect(playing()).toEqual([])
  await turnTo(1)
  expect(playing()).toEqual(['2.mp4'])
})

test('a short stops while the app is in the background, and then continues from there', async () => {
  await open({ 'clips?limit=4': () => page(1, 1, null) })
  for (const player of players) await act(async () => player.become('readyToPlay'))
  const [first] = players.filter(player => player.playing)
  if (first) first.currentTime = 7
  await act(async () => appActivity.change(false))
  expect(playing()).toEqual([])

  await act(async () => appActivity.change(true))
  for (const player of players) await act(async () => player.become('readyToPlay'))
  expect(players.find(player => player.playing)?.currentTime).toBe(7)
})

test('the buttons of a short open its comments, channel, episode and series', async () => {
  let comments = 4
  await open({
    'clips?limit=4': () => page(1, 1, null),
    '/follows/c1': () => ({ followed: true }),
    '/s1/comments': () => ({ items: [], total: comments, nextOffset: null }),
  })
  fireEvent.press(screen.getByRole('button', { name: 'Share short' }))
  await waitFor(() => expect(sharedTexts).toEqual([expect.stringMatching(/\/work\/ferry\?clip=s1$/)]))
  fireEvent.press(screen.getByRole('button', { name: 'Follow' }))
  await waitFor(() => expect(asked('/follows/c1')).toHaveLength(1))

  fireEvent.press(screen.getByTestId('clip-comments'))
  await screen.findByText('Comments on this short')
  comments = 5
  fireEvent.press(screen.getByTestId('close-comments'))
  await waitFor(() => expect(screen.getByTestId('clip-comments')).toHaveTextContent('5'))

  fireEvent.press(screen.getByText('@moonwell'))
  expect(currentPath()).toBe('/creator/moonwell')
  act(() => router.back())
  fireEvent.press(screen.getByTestId('clip-watch'))
  expect(currentPath()).toBe('/watch/e1')
  act(() => router.back())
  fireEvent.press(screen.getByRole('button', { name: 'Series: The Last Ferry Waits' }))
  expect(currentPath()).toBe('/work/ferry')
})

test('after a swipe, the comments button opens the comments of the new short', async () => {
  const comment = { author: { id: 'jun', name: 'Jun' }, state: 'PUBLIC', createdAt: '2026-12-01T00:00:00Z' }
  const comments = (body: string) => () => ({
    items: [{ ...comment, id: body, body, parentId: null, thanksCoins: null, likeCount: 0, replyCount: 0 }],
    total: 1,
    nextOffset: null,
  })
  await open({
    'clips?limit=4': () => page(1, 2, null),
    '/s1/comments': comments('The pier!'),
    '/s2/comments': comments('The bell!'),
  })
  fireEvent.press(screen.getByTestId('clip-comments'))
  await screen.findByText('The pier!')
  fireEvent.press(screen.getByTestId('close-comments'))
  await screen.findByTestId('clips-pager')
  renderPages(3)
  await screen.findByText('Scene 2')
  await turnTo(1)
  const [, button] = screen.getAllByTestId('clip-comments')
  if (button) fireEvent.press(button)
  expect(await screen.findByText('The bell!')).toBeOnTheScreen()
})

test('the comment field below a short opens its comments and starts the writing', async () => {
  const comments = { items: [], total: 0, nextOffset: null }
  await open({ 'clips?limit=4': () => page(1, 1, null), '/s1/comments': () => comments })
  const focus = jest.mocked(TextInput.prototype.focus).mockClear()
  fireEvent.press(screen.getByTestId('clip-write'))
  await waitFor(() => expect(focus).toHaveBeenCalled())
})

test('the poster of a short disappears when the video shows its first frame', async () => {
  const item = { ...short(1), thumbnailUrl: 'https://pictures.test/short.webp' }
  await open({ 'clips?limit=4': () => ({ items: [item], nextCursor: null }) })
  const posters = () =>
    screen
      .UNSAFE_queryAllByType(PictureView)
      .filter(({ props }) => props.sources[0].uri === item.thumbnailUrl)
  expect(posters()).toHaveLength(1)
  act(() => void screen.UNSAFE_getByType(VideoView).props.onFirstFrame())
  expect(posters()).toHaveLength(0)
})

test('a press on the text of a short shows all of it, with the views', async () => {
  const channel = { ...short(1).channel, id: 'c2', followed: true }
  const item = { ...short(1), channel, viewCount: 3 }
  await open({ 'clips?limit=4': () => ({ items: [item], nextCursor: null }) })
  expect(screen.getByRole('button', { name: 'Following' })).toBeOnTheScreen()
  const text = screen.getByText('Scene 1')
  expect(text).toHaveProp('numberOfLines', 1)
  fireEvent.press(text)
  expect(text).toHaveProp('numberOfLines', 8)
  expect(screen.getByText('3 views')).toBeOnTheScreen()
})

test('the progress bar moves with the short, and a press on its middle continues the short from there', async () => {
  await open({ 'clips?limit=4': () => page(1, 1, null) })
  for (const player of players) await act(async () => player.become('readyToPlay'))
  const player = players.find(({ playing: isPlaying }) => isPlaying)
  const bar = screen.getByTestId('clip-timeline')
  act(() => player?.emit('timeUpdate', { currentTime: 3 }))
  expect(bar).toHaveProp('aria-valuenow', 3)
  jest.mocked(View.prototype.measureInWindow).mockImplementationOnce(tell => tell(0, 700, 360, 44))
  fireEvent.press(bar, { nativeEvent: { pageX: 180, pageY: 720 } })
  expect(player?.currentTime).toBe(10)
  expect(bar).toHaveProp('aria-valuenow', 10)
})

test('"Try again" plays a short that failed to load', async () => {
  await open({ 'clips?limit=4': () => page(1, 1, null) })
  const first = () => players.findLast(({ source }) => String(source?.uri).endsWith('/1.mp4'))
  await act(async () => first()?.become('error'))
  await screen.findByText('This short could not be loaded.')
  await act(async () => fireEvent.press(screen.getByText('Try again')))
  await act(async () => first()?.become('readyToPlay'))
  expect(playing()).toEqual(['1.mp4'])
  expect(screen.queryByText('This short could not be loaded.')).toBeNull()
})

test('restarts the feed only once if a short fails an hour after it was loaded', async () => {
  const waiting = { ...short(2), id: '7b4c3b0e-55a5-4c0e-8a51-0c2e7c5d8f10' }
  await open({
    'clips?limit=4': () => ({ items: [short(1), waiting], nextCursor: null }),
    'clips?start=': () => ({ items: [waiting], nextCursor: null }),
  })
  const breakDown = () =>
    act(async () => players.findLast(({ source }) => String(source?.uri).endsWith('/2.mp4'))?.become('error'))
  const now = Date.now()
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now + 3_600_000)
  await breakDown()
  expect(asked('clips?start=')).toHaveLength(0)
  await turnTo(1)
  await waitFor(() => expect(asked('clips?start=')).toHaveLength(1))
  await layOut()
  await screen.findByTestId('clips-pager')
  await breakDown()
  await screen.findByText('This short could not be loaded.')
  expect(asked('clips?start=')).toHaveLength(1)
  clock.mockRestore()
})

test.each([
  ['liking a short', 'clip-like', '%2Fclips%2Fferry%3Fclip%3Ds1'],
  ['writing a comment', 'clip-write', '%2Fclips'],
])('%s as a guest opens the sign-in, which returns to the shorts', async (_, button, returnPath) => {
  await open({ 'clips?limit=4': () => page(1, 1, null) }, null)
  fireEvent.press(screen.getByTestId(button))
  expect(currentPath()).toBe(`/sign-in?returnTo=${returnPath}`)
})

test('tells a viewer whose email is not verified why the like is refused, for a few seconds', async () => {
  await open({ 'clips?limit=4': () => page(1, 1, null) }, { ...mina, emailVerified: false })
  jest.useFakeTimers()
  fireEvent.press(screen.getByTestId('clip-like'))
  expect(screen.getByText('Verify your email to like.')).toBeOnTheScreen()
  act(() => jest.advanceTimersByTime(4000))
  expect(screen.queryByText('Verify your email to like.')).not.toBeOnTheScreen()
})

test('the page after the last short can restart the feed or lead to the home page', async () => {
  await open({ 'clips?limit=4': () => page(1, 1, null) })
  renderPages(2)
  fireEvent.press(await screen.findByRole('button', { name: 'Watch from the start' }))
  await waitFor(() => expect(asked('clips?limit=4')).toHaveLength(2))
  await layOut()
  renderPages(2)
  fireEvent.press(await screen.findByRole('button', { name: 'Browse stories' }))
  expect(currentPath()).toBe('/')
})

test('reloads the feed at the same short after an hour away, and at the first short after a change of language', async () => {
  const early = { ...short(4), id: '0d7be1f4-6c0f-4f0a-9d0c-3a8f1f4f6a11' }
  const seen = { ...short(5), id: '7b4c3b0e-55a5-4c0e-8a51-0c2e7c5d8f10' }
  const speak: { current?: (locale: UiLocale) => void } = {}
  function InLanguage() {
    const [locale, setLocale] = useState<UiLocale>('en')
    useEffect(() => void (speak.current = setLocale), [])
    return (
      <VordaTestProvider viewer={mina} locale={locale}>
        <ClipsFeedScreen />
      </VordaTestProvider>
    )
  }
  const answers = {
    'clips?limit=4': () => ({ items: [...page(1, 3, null).items, early], nextCursor: 'next' }),
  }
  await open({ ...answers, 'clips?': () => ({ items: [seen], nextCursor: null }) }, mina, InLanguage)
  fireEvent.press(screen.getByRole('button', { name: 'Pause short' }), TAP)
  fireEvent.press(await screen.findByRole('button', { name: 'Mute' }))
  const now = Date.now()
  const clock = jest.spyOn(Date, 'now')
  const lookAway = async (hours: number) => {
    clock.mockImplementation(() => now + hours * 3_600_000)
    act(() => router.push('/legal'))
    await act(async () => router.back())
  }

  clock.mockImplementation(() => now + 3_600_000)
  await turnTo(3)
  await waitFor(() => expect(asked('clips?cursor=next')).toHaveLength(1))
  await turnTo(4)
  await lookAway(1)
  expect(asked('clips?start=')).toHaveLength(0)
  await turnTo(3)
  await lookAway(1)
  expect(asked(`clips?start=${early.id}`)).toHaveLength(1)
  await layOut()
  await screen.findByRole('button', { name: 'Unmute' })
  await lookAway(2)
  expect(asked(`clips?start=${seen.id}`)).toHaveLength(1)
  await layOut()
  expect(await screen.findByRole('button', { name: 'Unmute' })).toBeOnTheScreen()

  act(() => speak.current?.('ko'))
  await waitFor(() => expect(asked('clips?limit=4')).toHaveLength(2))
  clock.mockRestore()
})

test('says once that the linked short is unavailable, as soon as the viewer is back on the feed', async () => {
  let give: (answer: unknown) => void = () => {}
  const answered = new Promise(resolve => (give = resolve))
  const start = '7b4c3b0e-55a5-4c0e-8a51-0c2e7c5d8f10'
  const tell = jest.fn()
  const Short = () => (
    <ToastContext value={tell}>
      <ClipsFeedScreen start={start} />
    </ToastContext>
  )
  openPage('/', { pages: { index: Short, legal: () => null }, answers: { '/api/beta/clips?': answered } })
  act(() => router.push('/legal'))
  give(page(1, 1, null))
  await act(() => new Promise(resolve => setTimeout(resolve, 50)))
  expect(tell).not.toHaveBeenCalled()
  for (let visits = 0; visits < 2; visits++) {
    act(() => router.back())
    act(() => router.push('/legal'))
  }
  expect(tell.mock.calls).toEqual([['The short you opened isn’t available.']])
})
