import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { useLocalSearchParams } from 'expo-router'
import { ClientError } from '@/client/http/ClientError'
import { answer, openPage, openPath } from '@/design/fixtures/openPage'
import { workDetail, workShort } from '@/features/catalog/fixtures/workDetail'
import { players } from '@/platform/video/fake'
import { WatchVideoScreen } from './WatchVideoScreen'

jest.mock('@/client/api')

const WORK = workDetail(1)
const TRAILER = workShort('v', { kind: 'TRAILER', streamUrl: 'https://media.vorda.test/1.mp4' })

function Video() {
  const { id } = useLocalSearchParams()
  return <WatchVideoScreen id={String(id)} slug={WORK.work.slug} />
}

test('a trailer plays by itself, and can be seen again from its end', async () => {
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

test('a trailer that nobody has liked says when it came out, where its likes will stand', async () => {
  const trailer = { ...TRAILER, publishedAt: '2026-01-02T12:00:00Z' }
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    answers: { [`/api/works/${WORK.work.slug}`]: WORK, '/specials': [], '/videos': [trailer] },
  })
  expect(await screen.findByText(/^Published/)).toBeOnTheScreen()
})

test.each([
  ['its work is', new ClientError('WORK_NOT_FOUND', '', 404)],
  ['it alone is', WORK],
])('a video says that it is gone when %s, and can be asked for again', async (_, work) => {
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video },
    answers: { [`/api/works/${WORK.work.slug}`]: work, '/specials': [], '/videos': [] },
  })
  await screen.findByText('This video is no longer available.')
  expect(screen.getByRole('button', { name: 'Try again' })).toBeOnTheScreen()
})

test('a video that could not be read plays at another try', async () => {
  const lost = new ClientError('NETWORK_ERROR', '', 0)
  const answers = { [`/api/works/${WORK.work.slug}`]: WORK, '/specials': [] }
  const pages = { 'watch/video/[id]': Video }
  openPage('/watch/video/v', { pages, answers: { ...answers, '/videos': lost } })
  const again = await screen.findByRole('button', { name: 'Try again' })
  answer({ ...answers, '/videos': [TRAILER] })
  fireEvent.press(again)
  await waitFor(() => expect(players.at(-1)).toMatchObject({ released: false, source: expect.anything() }))
})

test('whoever proves their age for a video comes back to it and to its series', async () => {
  openPage('/watch/video/v', {
    pages: { 'watch/video/[id]': Video, 'verify-age': () => null },
    answers: {
      [`/api/works/${WORK.work.slug}`]: WORK,
      '/specials': [],
      '/videos': new ClientError('ADULT_VERIFICATION_REQUIRED', '', 403),
    },
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Verify your age' }))
  expect(openPath()).toBe(`/verify-age?next=${encodeURIComponent('/watch/video/v?work=harbour')}`)
})
