import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { useLocalSearchParams } from 'expo-router'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import { asked, mockResponses, openPage, currentPath } from '@/design/fixtures/openPage'
import { workDetail, workShort } from '@/features/catalog/fixtures/workDetail'
import { sharedTexts } from '@/platform/share/fake'
import { players } from '@/platform/video/fake'
import { WatchVideoScreen } from './WatchVideoScreen'

jest.mock('@/client/api')

const WORK = workDetail(1)
const TRAILER = workShort('v', { kind: 'TRAILER', streamUrl: 'https://media.vorda.test/1.mp4' })

function Video() {
  const { id } = useLocalSearchParams()
  return <WatchVideoScreen id={String(id)} slug={WORK.work.slug} />
}

test('plays a trailer by itself, and replays it after its end', async () => {
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    answers: { [`/api/works/${WORK.work.slug}`]: WORK, '/specials': [], '/videos': [TRAILER] },
  })
  await act(async () => {})
  const player = players.at(-1)!
  await act(async () => player.become('readyToPlay'))
  expect(player.playing).toBe(true)

  fireEvent.press(screen.getByLabelText('Hide controls'))
  expect(screen.queryByLabelText('Pause')).toBeNull()
  Object.assign(player, { duration: 20, currentTime: 20 })
  await act(async () => {
    player.stop()
    player.emit('playToEnd')
  })
  fireEvent.press(screen.getByLabelText('Play'))
  expect(player).toMatchObject({ playing: true, currentTime: 0 })
})

test('a viewer can skip in a trailer, and watch it in fullscreen', async () => {
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    answers: { [`/api/works/${WORK.work.slug}`]: WORK, '/specials': [], '/videos': [TRAILER] },
  })
  await act(async () => {})
  const player = players.at(-1)!
  player.duration = 20
  await act(async () => player.become('readyToPlay'))
  fireEvent.press(screen.getByLabelText('Forward 10 seconds'))
  expect(player.currentTime).toBe(10)
  fireEvent.press(screen.getByLabelText('Fullscreen'))
  expect(screen.getByLabelText('Exit fullscreen')).toBeOnTheScreen()
})

test('reads the position of a trailer with subtitles several times a second, so that they are on time', async () => {
  const download = jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}))
  const subtitles = [{ language: 'en', url: '/api/beta/videos/v/captions/en' }]
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    answers: {
      [`/api/works/${WORK.work.slug}`]: WORK,
      '/specials': [],
      '/videos': [{ ...TRAILER, subtitles }],
    },
  })
  await waitFor(() => expect(download).toHaveBeenCalled())
  expect(players.at(-1)?.timeUpdateEventInterval).toBe(0.25)
  download.mockRestore()
})

test('shows the description of a trailer, and when it was published', async () => {
  const trailer = { ...TRAILER, description: 'A storm nears.', publishedAt: '2026-01-02T12:00:00Z' }
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    answers: { [`/api/works/${WORK.work.slug}`]: WORK, '/specials': [], '/videos': [trailer] },
  })
  expect(await screen.findByText(/^Published/)).toBeOnTheScreen()
  expect(screen.getByText('A storm nears.')).toBeOnTheScreen()
})

test('a viewer can like and share a trailer, and read its comments', async () => {
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    viewer: { id: 'mina' } as Viewer,
    answers: {
      [`/api/works/${WORK.work.slug}`]: WORK,
      '/specials': [],
      '/videos': [TRAILER],
      '/clips/v/like': { liked: false, likeCount: 11 },
      '/clips/v/comments': { items: [], total: 12, nextOffset: null },
    },
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Like video', disabled: false }))
  const bodies = () => asked('/clips/v/like').map(([, call]) => call?.body)
  await waitFor(() => expect(bodies()).toContainEqual({ liked: true }))
  fireEvent.press(screen.getByTestId('watch-share'))
  await waitFor(() => expect(sharedTexts).toEqual([expect.stringMatching(/watch\/video\/v/)]))
  expect(await screen.findByRole('button', { name: 'Open comments, 12' })).toBeOnTheScreen()
})

test.each([
  ['its work was deleted', new ClientError('WORK_NOT_FOUND', '', 404)],
  ['only the video was deleted', WORK],
])('says that a video is no longer available when %s, and offers a retry', async (_, work) => {
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    answers: { [`/api/works/${WORK.work.slug}`]: work, '/specials': [], '/videos': [] },
  })
  await screen.findByText('This video is no longer available.')
  expect(screen.getByRole('button', { name: 'Try again' })).toBeOnTheScreen()
})

test('plays a video on retry when it could not be loaded at first', async () => {
  const lost = new ClientError('NETWORK_ERROR', '', 0)
  const answers = { [`/api/works/${WORK.work.slug}`]: WORK, '/specials': [] }
  const pages = { 'watch/video/[id]': Video }
  openPage('/watch/video/v', { pages, answers: { ...answers, '/videos': lost } })
  const again = await screen.findByRole('button', { name: 'Try again' })
  mockResponses({ ...answers, '/videos': [TRAILER] })
  fireEvent.press(again)
  await waitFor(() => expect(players.at(-1)).toMatchObject({ released: false, source: expect.anything() }))
})

test("opens the age verification with the video's address, to return to it afterwards", async () => {
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video, 'verify-age': () => null },
    answers: {
      [`/api/works/${WORK.work.slug}`]: WORK,
      '/specials': [],
      '/videos': new ClientError('ADULT_VERIFICATION_REQUIRED', '', 403),
    },
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Verify your age' }))
  expect(currentPath()).toBe(`/verify-age?next=${encodeURIComponent('/watch/video/v?work=harbour')}`)
})
