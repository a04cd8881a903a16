import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { LikeToggle } from './LikeToggle'
import { usePostLike } from './usePostLike'

jest.mock('@/client/api')

function Post(post: { liked?: boolean; likeCount?: number }) {
  const { reaction, toggle } = usePostLike({ id: 'p', ...post })
  return (
    <LikeToggle
      liked={reaction.liked}
      count={reaction.likeCount}
      label={reaction.liked ? 'Unlike' : 'Like'}
      onPress={() => void toggle()}
    />
  )
}
const page = (post: Parameters<typeof Post>[0]) => (
  <VordaTestProvider viewer={{ id: 'v' } as Viewer}>
    <Post {...post} />
  </VordaTestProvider>
)

let answer: { take: (reaction: object) => void; fail: (reason: unknown) => void }
beforeEach(() => {
  jest
    .mocked(api)
    .mockReset()
    .mockImplementation(() => new Promise((take, fail) => void (answer = { take, fail })))
})
afterEach(() => loadClient.clear())

const tap = () => {
  const heart = screen.getByRole('button')
  return act(async () => {
    fireEvent.press(heart)
    fireEvent.press(heart)
  })
}
const shown = () => screen.getByRole('button').props.accessibilityLabel as string

test('counts a double tap as one like, and ignores refetched counts until the response arrives', async () => {
  render(page({}))
  expect(shown()).toBe('Like')
  await tap()
  expect(shown()).toBe('Unlike · 1')
  expect(jest.mocked(api).mock.calls.map(([, call]) => call?.body)).toEqual([{ liked: true }])

  screen.rerender(page({ liked: false, likeCount: 8 }))
  expect(shown()).toBe('Unlike · 1')
  await act(async () => answer.take({ liked: true, likeCount: 9 }))
  expect(shown()).toBe('Unlike · 9')

  screen.rerender(page({ liked: true, likeCount: 12 }))
  expect(shown()).toBe('Unlike · 12')
})

test('removing a like never shows a negative number of likes', async () => {
  render(page({ liked: true, likeCount: 0 }))
  await tap()
  expect(shown()).toBe('Like')
  await act(async () => answer.fail(new ClientError('NETWORK_ERROR', 'Offline', 0)))
  await act(async () => answer.take({ id: 'p', liked: true, likeCount: 0 }))
  expect(shown()).toBe('Unlike')

  await tap()
  await act(async () => answer.fail(new ClientError('NETWORK_ERROR', 'Offline', 0)))
  await act(async () => answer.take({ id: 'p', liked: false, likeCount: 3 }))
  expect(shown()).toBe('Like · 3')
})
