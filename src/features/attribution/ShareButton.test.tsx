import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { PromoLink } from '@/contract/attribution'
import type { Viewer } from '@/contract/viewer'
import { asked, openPage } from '@/design/fixtures/openPage'
import { goTo } from '@/design/navigation/goTo'
import { workDetail } from '@/features/catalog/fixtures/workDetail'
import { asked as questions } from '@/platform/dialogs/fake'
import { share as shareMenu } from '@/platform/share'
import { sharedTexts } from '@/platform/share/fake'
import { ShareButton } from './ShareButton'

jest.mock('@/client/api')
afterEach(() => {
  jest.mocked(api).mockClear()
  sharedTexts.splice(0)
  questions.splice(0)
})

const detail = { ...workDetail(1), canPromote: true }

test.each([
  ['a series', { kind: 'work', detail }, /\/work\/[^/]+$/],
  ['an episode', { kind: 'episode', detail: workDetail(1), episodeId: 'e1' }, /\/watch\/e1$/],
  ['a video', { kind: 'video', detail: workDetail(1), videoId: 'v1' }, /\/watch\/video\/v1$/],
] as const)('a viewer shares %s at once', async (_, target, link) => {
  openPage('/', { pages: { index: () => <ShareButton target={target} /> }, viewer: { id: 'mina' } as Viewer })
  fireEvent.press(screen.getByRole('button', { name: /^Share/ }))
  await waitFor(() => expect(sharedTexts).toEqual([expect.stringMatching(link)]))
})

test('a dialog says that the share menu could not open', async () => {
  jest.spyOn(shareMenu, 'text').mockRejectedValueOnce(new Error('No app'))
  const Page = () => <ShareButton target={{ kind: 'work', detail }} />
  openPage('/', { pages: { index: Page } })
  fireEvent.press(screen.getByTestId('work-share'))
  await waitFor(() => expect(questions).toMatchObject([{ title: 'Unable to share' }]))
})

test('when the response to creating a promotion link is lost, the next press finds the link and does not create another', async () => {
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
  expect(sharedTexts).toEqual([])

  reachable = true
  await act(async () => fireEvent.press(screen.getByText('blog')))
  expect(sharedTexts).toEqual([expect.stringContaining('/r/l0')])
  expect(screen.queryByText('blog')).not.toBeOnTheScreen()
  expect(asked('promo-links').filter(([, options]) => options?.method === 'POST')).toHaveLength(1)
})

test('a late response opens no sheet, dialog or share menu after the creator left the page or cancelled', async () => {
  let answer = (_failure?: Error) => {}
  jest.mocked(api).mockImplementation(async (_path, { method } = {}) => {
    await new Promise<void>((resolve, reject) => {
      answer = failure => (failure ? reject(failure) : resolve())
    })
    const link = { id: 'l0', source: 'blog', workId: detail.work.id, shortUrl: 'https://short.example/r/l0' }
    return method === 'POST' ? link : { items: [], sources: ['blog'] }
  })
  const Page = () => <ShareButton target={{ kind: 'episode', detail, episodeId: 'e1' }} />
  openPage('/', { pages: { index: Page, search: () => null }, viewer: { id: 'mina' } as Viewer })
  const share = () => act(async () => fireEvent.press(screen.getByTestId('watch-share')))
  const answered = (failure?: Error) => act(async () => answer(failure))

  for (const failure of [undefined, new ClientError('REQUEST_FAILED', 'Refused.', 503)]) {
    await share()
    act(() => goTo('/search'))
    await answered(failure)
    act(() => router.back())
    expect(screen.queryByText('blog')).not.toBeOnTheScreen()
    expect(questions).toEqual([])
  }

  await share()
  await answered()
  await act(async () => fireEvent.press(screen.getByText('blog')))
  fireEvent.press(screen.getByText('Cancel'))
  await answered()
  expect(sharedTexts).toEqual([])
})
