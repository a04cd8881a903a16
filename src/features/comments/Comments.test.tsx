import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { useState, type ReactNode } from 'react'
import { Text, TextInput, View } from 'react-native'
import { api } from '@/client/api'
import { forgetDrafts, saveSecureDraft } from '@/client/drafts'
import { ClientError } from '@/client/http/ClientError'
import { intentKey } from '@/client/idempotencyKeys'
import { loadClient } from '@/client/load/loadClient'
import { retryQueue } from '@/client/retryQueue'
import type { CommunityComment } from '@/contract/comments'
import type { Viewer } from '@/contract/viewer'
import { errorMessage } from '@/copy/errorMessage'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { deleteUnsavedInput } from '@/design/forms/createFormStore'
import { confirmLeaveAllForms } from '@/design/forms/useLeaveGuard'
import { Screen } from '@/design/screen/Screen'
import { MyChannelProvider } from '@/features/account/MyChannelProvider'
import { asked as questions } from '@/platform/dialogs/fake'
import { secureStore } from '@/platform/secureStore'
import { createCommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { CommentCard } from './CommentCard'
import { Comments } from './Comments'
import { CommentsSheet } from './CommentsSheet'
import { WorkCommunity } from './WorkCommunity'

jest.mock('@/client/api')
jest.mock('@/platform/dialogs', () => jest.requireActual('@/platform/dialogs/fake'))

const viewer = { id: 'mina', name: 'Mina', email: 'mina@vorda.example', emailVerified: true } as Viewer

afterEach(async () => {
  jest.mocked(api).mockClear()
  deleteUnsavedInput(viewer.id)
  await forgetDrafts(viewer.id)
})

const posted = {
  id: 'c1',
  parentId: null,
  author: { id: 'mina', name: 'Mina' },
  body: 'Once',
  state: 'PUBLIC',
  createdAt: '2026-12-01T00:00:00Z',
  thanksCoins: null,
  likeCount: 0,
  replyCount: 0,
} as CommunityComment

const PAGE = '/api/beta/episodes/e1/comments?'
const POST = '/api/beta/episodes/e1/comments'

test.each([
  ['was refused', new ClientError('COMMENT_TERMS_BLOCKED', '', 422), { items: [], total: 7 }],
  ['was saved without a response', new ClientError('NETWORK', '', 0), { items: [posted], total: 8 }],
])('a posted comment is counted only once, even if its first attempt %s', async (_, failure, then) => {
  const List = () => <Comments thread={{ kind: 'EPISODE', id: 'e1' }} />
  const page = { items: [], total: 7, nextOffset: null }
  openPage('/', { pages: { index: List }, viewer, answers: { [PAGE]: page } })
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'Once')
  mockResponses({ [PAGE]: { ...page, ...then }, [POST]: failure })
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await screen.findByRole('alert')
  await act(() => loadClient.refetchQueries())
  mockResponses({ [PAGE]: new Promise(() => {}), [POST]: posted })
  fireEvent.press(screen.getByRole('button', { name: 'Comment', disabled: false }))
  await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', ''))
  await screen.findByText('Once')
  expect(screen.getByText(/Comments/)).toHaveTextContent('Comments  8')
})

test('restores an unsent reply with its spoiler mark, which can be removed, and adds text that was typed meanwhile to its end', async () => {
  await saveSecureDraft('comment:mina:e1', {
    body: 'What a twist',
    spoiler: true,
    parent: 'c1',
    anchor: null,
  })
  let unlock = () => {}
  const locked = new Promise<void>(resolve => void (unlock = resolve))
  const read = secureStore.getItemAsync
  jest.spyOn(secureStore, 'getItemAsync').mockImplementation(place => locked.then(() => read(place)))
  openList(viewer)
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'indeed')
  await act(async () => unlock())
  expect(await screen.findByLabelText('Write a reply')).toHaveProp('value', 'What a twist indeed')
  const spoiler = screen.getByLabelText('Contains spoilers')
  expect(spoiler).toBeChecked()
  fireEvent.press(spoiler)
  expect(spoiler).not.toBeChecked()
  jest.restoreAllMocks()
})

test('a restored draft that is deleted and typed again is sent as a new comment', async () => {
  await saveSecureDraft('comment:mina:e7', { body: 'Once', spoiler: false, parent: null, anchor: null })
  const before = await intentKey('mina', 'comment:e7:null:false:null:Once')
  const List = () => <Comments thread={{ kind: 'EPISODE', id: 'e7' }} />
  const page = { items: [], total: 0, nextOffset: null }
  openPage('/', {
    pages: { index: List },
    viewer,
    answers: { [PAGE.replace('e1', 'e7')]: page, [POST.replace('e1', 'e7')]: posted },
  })
  await screen.findByDisplayValue('Once')
  for (const text of ['', 'Once']) fireEvent.changeText(screen.getByTestId('comment-field'), text)
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', ''))
  const sent = asked('/e7/comments').flatMap(([, { body } = {}]) => (body ? [body] : []))
  expect(sent).toEqual([expect.objectContaining({ body: 'Once' })])
  expect(sent).not.toEqual([expect.objectContaining({ idempotencyKey: before })])
})

test('keeps the list when a spoiler fails to load, and shows the spoiler after another tap', async () => {
  const List = () => <Comments thread={{ kind: 'EPISODE', id: 'e1' }} />
  const hidden = { ...posted, id: 'c2', body: null, spoilerHidden: true }
  const page = (...items: object[]) => ({
    '/api/beta/episodes/e1/comments?': { items, total: 2, nextOffset: null },
  })
  openPage('/', { pages: { index: List }, viewer, answers: page(posted, hidden) })
  await screen.findByTestId('comment-field')
  const lost = new ClientError('NETWORK_ERROR', 'Offline', 0)
  mockResponses({ '/api/beta/episodes/e1/comments?': lost })
  fireEvent.press(await screen.findByTestId('show-spoiler'))
  await screen.findByTestId('load-error')
  expect(screen.getAllByText(errorMessage(lost, 'en'))).toHaveLength(2)
  screen.getByText('Once')
  screen.getByTestId('comment-field')

  let arrive = () => {}
  const open = {
    items: [posted, { ...hidden, body: 'They part.', spoilerHidden: false }],
    total: 2,
    nextOffset: null,
  }
  mockResponses({
    '/api/beta/episodes/e1/comments?': new Promise(resolve => void (arrive = () => resolve(open))),
  })
  fireEvent.press(screen.getByTestId('show-spoiler'))
  // The spinner appears inside the pressed button. Above the comments, it would push them all down.
  await screen.findByRole('button', { name: 'Show spoiler', busy: true })
  expect(screen.queryByRole('progressbar')).not.toBeOnTheScreen()
  await act(async () => arrive())
  expect(await screen.findByText('They part.')).toBeOnTheScreen()
})

/**
 * Shows a list of comments and a button. `knock` presses the button, which closes the list or opens it again.
 */
function openList(reader: Viewer | null, ...items: object[]) {
  function List() {
    const [open, setOpen] = useState(true)
    return (
      <>
        <Text onPress={() => setOpen(!open)}>Door</Text>
        {open && <Comments thread={{ kind: 'EPISODE', id: 'e1' }} />}
      </>
    )
  }
  const answers = { [PAGE]: { items, total: items.length, nextOffset: null } }
  openPage('/', { pages: { index: List, 'sign-in': () => null }, viewer: reader, answers })
  const knock = () => act(async () => fireEvent.press(screen.getByText('Door')))
  return { answers, knock }
}

test.each([
  ['and opened again before the response', true],
  ['until the response arrived', false],
])('empties the comment field after sending, even if the list was closed %s', async (_, opened) => {
  const { answers, knock } = openList(viewer)
  let arrive = (_comment: object) => {}
  mockResponses({ ...answers, [POST]: new Promise(resolve => void (arrive = resolve)) })
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'On a slow line')
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await waitFor(() => expect(asked('/comments').at(-1)?.[1]).toMatchObject({ method: 'POST' }))
  await knock()
  if (opened) {
    await knock()
    await screen.findByText('Posting…')
  }
  await act(async () => arrive({ ...posted, body: 'On a slow line' }))
  if (!opened) await knock()
  // Waits long enough for a stored draft to be restored, which would fill the field again.
  await act(() => new Promise(resolve => setTimeout(resolve, 50)))
  await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', ''))
})

test('sends a comment again with the same key after a lost response, and shows it once', async () => {
  const { answers } = openList(viewer)
  const sent: unknown[] = []
  jest.mocked(api).mockImplementation(async (path, call) => {
    if (call?.method !== 'POST') return path.startsWith(PAGE) ? answers[PAGE] : undefined
    if (sent.push(call.body) === 1) throw new ClientError('NETWORK_ERROR', '', 0)
    return posted
  })
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'Once')
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await screen.findByText('Once')
  expect(screen.queryByRole('alert')).toBeNull()
  expect(sent[1]).toEqual(sent[0])
})

test.each([
  ['sending the same text again creates no second comment', [], 1],
  ['sending the same text after changing it back creates no second comment', ['Onces', 'Once'], 1],
  ['sending another text creates a second comment', ['Twice'], 2],
  ['sending the same text after emptying the field creates a second comment', ['', 'Once'], 2],
])('when the first attempt to post a comment got no response, %s', async (_, edits, comments) => {
  const { answers, knock } = openList(viewer)
  const keys: unknown[] = []
  let isServiceThere = false
  jest.mocked(api).mockImplementation(async (path, { method, body } = {}) => {
    if (!method) return path.startsWith(PAGE) ? answers[PAGE] : undefined
    keys.push((body as { idempotencyKey: string }).idempotencyKey)
    if (!isServiceThere) throw new ClientError('NETWORK_ERROR', '', 0)
    return { ...posted, id: 'c9' }
  })
  const post = async () =>
    fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'Once')
  await post()
  await screen.findByRole('alert')
  // The text is still there after the comments were closed and opened again.
  await knock()
  await knock()
  await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', 'Once'))
  for (const edit of edits) fireEvent.changeText(screen.getByTestId('comment-field'), edit)
  isServiceThere = true
  await post()
  await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', ''))
  expect(new Set(keys).size).toBe(comments)

  fireEvent.changeText(screen.getByTestId('comment-field'), 'Once')
  await post()
  await waitFor(() => expect(new Set(keys).size).toBe(comments + 1))
})

test('an unsent reply is still a reply when the comments are opened again', async () => {
  const { answers, knock } = openList(viewer, posted)
  mockResponses({ ...answers, [POST]: { ...posted, id: 'c9', body: 'First' } })
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'First')
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', ''))
  await act(() => new Promise(resolve => setTimeout(resolve, 50)))
  fireEvent.press(screen.getAllByText('Reply').at(-1) ?? screen.root)
  fireEvent.changeText(await screen.findByLabelText('Write a reply'), 'And then')
  await knock()
  await knock()
  expect(await screen.findByLabelText('Write a reply')).toHaveProp('value', 'And then')
})

test('an unsent reply becomes a normal comment if commenting is disabled and enabled again', async () => {
  openList(viewer, posted)
  fireEvent.press(await screen.findByText('Reply'))
  fireEvent.changeText(await screen.findByLabelText('Write a reply'), 'And then')
  const page = { items: [posted], total: 1, nextOffset: null }
  mockResponses({ [PAGE]: { ...page, writeAccess: 'PURCHASE_REQUIRED' } })
  await act(() => loadClient.refetchQueries())
  await screen.findByText('Only viewers who purchased this episode can comment.')
  mockResponses({ [PAGE]: page })
  await act(() => loadClient.refetchQueries())
  expect(await screen.findByLabelText('Add a comment')).toHaveProp('value', 'And then')
})

test('signing out warns about an unsent comment only while the comments are open', async () => {
  const { knock } = openList(viewer)
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'What a twist')
  expect(await confirmLeaveAllForms('en')).toBe(false)
  expect(questions).toMatchObject([{ message: 'What you wrote will be lost.' }])
  await knock()
  expect(await confirmLeaveAllForms('en')).toBe(true)
})

test('a liked comment still shows the like and the new count when the comments are opened again', async () => {
  const { answers, knock } = openList(viewer, posted)
  mockResponses({ ...answers, '/like': { liked: true, likeCount: 7 } })
  fireEvent.press(await screen.findByLabelText('Like comment'))
  await screen.findByText('7')
  expect(asked('/like').at(-1)?.[1]?.body).toEqual({ liked: true })
  await knock()
  await knock()
  expect(screen.getByLabelText('Unlike comment')).toHaveTextContent('7')
})

test('a like whose response was lost appears once the service can be reached again', async () => {
  retryQueue.resume()
  openList(viewer, posted)
  const like = await screen.findByLabelText('Like comment')
  jest.useFakeTimers()
  const lost = new ClientError('NETWORK_ERROR', '', 0)
  mockResponses({ '/like': lost, [PAGE]: lost })
  fireEvent.press(like)
  await act(async () => jest.advanceTimersByTimeAsync(20_000))
  screen.getByLabelText('Like comment')
  const items = [{ ...posted, liked: true, likeCount: 8 }]
  mockResponses({ [PAGE]: { items, total: 1, nextOffset: null } })
  await act(async () => jest.advanceTimersByTimeAsync(60_000))
  jest.useRealTimers()
  expect(screen.getByLabelText('Unlike comment')).toHaveTextContent('8')
})

const layoutStore = createCommentLayoutStore()

const CommentsBesideVideo = () => (
  <CommentsSheet
    open
    thread={{ kind: 'EPISODE', id: 'e1' }}
    total={null}
    layoutStore={layoutStore}
    onClose={() => {}}
  />
)

const LISTS: [string, () => ReactNode][] = [
  ['beside a video', CommentsBesideVideo],
  ['on a post', () => <Comments thread={{ kind: 'POST', id: 'p1' }} />],
  [
    'on a series',
    () => (
      <WorkCommunity
        workId="w"
        workSlug="ferry"
        creator={{ id: 'l', name: 'Lantern Row', imageUrl: null }}
        episodes={[]}
        specials={[]}
        shorts={[]}
        others={[]}
      />
    ),
  ],
]

function scrollToEnd(element: Parameters<typeof fireEvent.scroll>[0]) {
  const size = { width: 360, height: 400 }
  const nativeEvent = { contentOffset: { x: 0, y: 0 }, layoutMeasurement: size, contentSize: size }
  fireEvent.scroll(element, { nativeEvent })
}

test('the comments beside a video show their current number', async () => {
  openPage('/', {
    pages: { index: CommentsBesideVideo },
    answers: { [PAGE]: { items: [posted], total: 7, nextOffset: null } },
  })
  await screen.findByText('Once')
  expect(screen.getByRole('header', { name: /Comments/ })).toHaveTextContent(/7/)
})

test.each(LISTS)('loads more of the comments %s when the viewer scrolls to the last one', async (_, List) => {
  jest.mocked(api).mockImplementation(async path => {
    if (!path.includes('comments')) return new Promise(() => {})
    const isFirst = path.includes('offset=0')
    const item = isFirst ? posted : { ...posted, id: 'c2', body: 'Twice' }
    return { items: [item], total: 2, nextOffset: isFirst ? 20 : null, sources: [] }
  })
  const Page = () => (
    <Screen>
      <List />
    </Screen>
  )
  openPage('/', { pages: { index: Page } })
  scrollToEnd(await screen.findByText('Once'))
  expect(await screen.findByText('Twice')).toBeOnTheScreen()
})

test('loads the next comments when the viewer presses "Retry" after an error', async () => {
  let failure: Error | null = new ClientError('NETWORK_ERROR', '', 0)
  jest.mocked(api).mockImplementation(async path => {
    if (path.includes('offset=0')) return { items: [posted], total: 2, nextOffset: 20 }
    if (failure) throw failure
    return { items: [{ ...posted, id: 'c2', body: 'Twice' }], total: 2, nextOffset: null }
  })
  const Page = () => (
    <Screen>
      <Comments thread={{ kind: 'POST', id: 'p1' }} />
    </Screen>
  )
  openPage('/', { pages: { index: Page } })
  scrollToEnd(await screen.findByText('Once'))
  const retry = await screen.findByText('Retry')
  failure = null
  fireEvent.press(retry)
  expect(await screen.findByText('Twice')).toBeOnTheScreen()
})

test.each(LISTS)('a spoiler %s appears when the viewer asks for it', async (_, List) => {
  jest.mocked(api).mockImplementation(async path => {
    if (!path.includes('comments')) return new Promise(() => {})
    const isRevealed = path.includes('revealIds=c1')
    const item = { ...posted, body: isRevealed ? 'They part.' : null, spoilerHidden: !isRevealed }
    return { items: [item], total: 1, nextOffset: null, sources: [] }
  })
  openPage('/', { pages: { index: List } })
  fireEvent.press(await screen.findByTestId('show-spoiler'))
  expect(await screen.findByText('They part.')).toBeOnTheScreen()
})

test('the replies to a comment can be opened, loaded to the last one, and closed again', async () => {
  openList(viewer, { ...posted, replyCount: 21 })
  await screen.findByText('Once')
  const reply = { ...posted, parentId: 'c1' }
  jest.mocked(api).mockImplementation(async path => {
    if (!path.includes('parentId=c1')) return new Promise(() => {})
    if (path.includes('offset=20'))
      return { items: [{ ...reply, id: 'c3', body: 'The last' }], total: 21, nextOffset: null }
    const isRevealed = path.includes('revealIds=c2')
    const spoiler = { ...reply, id: 'c2', body: isRevealed ? 'They part.' : null, spoilerHidden: !isRevealed }
    return { items: [spoiler], total: 21, nextOffset: 20 }
  })
  fireEvent.press(screen.getByTestId('show-replies'))
  fireEvent.press(await screen.findByText('More replies'))
  await screen.findByText('The last')
  fireEvent.press(screen.getByTestId('show-spoiler'))
  await screen.findByText('They part.')
  fireEvent.press(screen.getByTestId('show-replies'))
  expect(screen.queryByText('The last')).not.toBeOnTheScreen()
})

test("a viewer can attach the playing scene to a comment and remove it again, and the time of a comment's scene opens it", async () => {
  const scene = { mediaVersionId: '0f8fad5b-d9cb-469f-a165-70867728950e', offsetSeconds: 42 }
  const currentScene = () => scene
  const onSeek = jest.fn()
  const Sheet = () => (
    <CommentsSheet
      open
      thread={{ kind: 'EPISODE', id: 'e1' }}
      total={7}
      layoutStore={layoutStore}
      currentScene={currentScene}
      onSeek={onSeek}
      onClose={() => {}}
    />
  )
  const page = { items: [], total: 7, nextOffset: null }
  openPage('/', { pages: { index: Sheet }, viewer, answers: { [PAGE]: page } })
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'Look')
  for (const label of ['Add current scene 0:42', 'Remove scene 0:42', 'Add current scene 0:42'])
    fireEvent.press(await screen.findByText(label))
  const comment = { ...posted, body: 'Look', anchor: { ...scene, available: true } }
  mockResponses({ [PAGE]: page, [POST]: comment, '/c1/anchor': { ...scene, episodeId: 'e1', videoId: null } })
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', ''))
  // While the viewer writes, the list is hidden from screen readers.
  fireEvent(screen.getByTestId('comment-field'), 'blur')
  fireEvent.press(await screen.findByLabelText('Jump to scene 0:42'))
  await waitFor(() => expect(onSeek).toHaveBeenCalledWith(42))
  const sent = asked(POST).flatMap(([, { body } = {}]) => (body ? [body] : []))
  expect(sent.at(-1)).toMatchObject({ anchor: scene })
})

test('the sort button loads the newest comments and shows the current order', async () => {
  openList(null, posted)
  const sort = await screen.findByLabelText('Sort comments')
  expect(sort).toHaveAccessibilityValue({ text: 'Top comments' })
  fireEvent.press(sort)
  await waitFor(() => expect(asked('sort=NEWEST')).not.toHaveLength(0))
  expect(await screen.findByLabelText('Sort comments')).toHaveAccessibilityValue({ text: 'Newest first' })
})

const foreign = {
  ...posted,
  version: 1,
  body: '안녕',
  translationTarget: true,
  translation: { language: 'en', status: 'READY', sourceLanguage: 'ko', text: 'Hello' },
}

test.each([
  ['a guest', null],
  ['a signed-in viewer', viewer],
])('%s can turn the translation of all comments off and on again', async (_, reader) => {
  const { knock } = openList(reader, foreign)
  await screen.findByText('안녕')
  let enabled = true
  jest.mocked(api).mockImplementation(async (path, { body } = {}) => {
    if (body) ({ enabled } = body as { enabled: boolean })
    const settings = { available: true, enabled }
    return path.startsWith(PAGE)
      ? { items: [foreign], total: 1, nextOffset: null, translationSettings: settings }
      : settings
  })
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  await act(() => loadClient.refetchQueries())
  await screen.findByText('Hello')
  for (const text of ['안녕', 'Hello']) {
    fireEvent.press(screen.getByTestId('comment-settings'))
    fireEvent.press(await screen.findByText('Auto-translate comments'))
    await screen.findByText(text)
    await knock()
    await knock()
    expect(await screen.findByText(text)).toBeOnTheScreen()
  }
})

test('a viewer can show the translation of one comment, then its original, and the translation again', async () => {
  const List = () => <Comments thread={{ kind: 'EPISODE', id: 'e1' }} />
  const translationSettings = { available: true, enabled: false }
  const page = { items: [foreign], total: 1, nextOffset: null, translationSettings }
  openPage('/', { pages: { index: List }, viewer, answers: { [PAGE]: page } })
  for (const [button, text] of [
    ['Show translation', 'Hello'],
    ['Show original', '안녕'],
    ['Show translation', 'Hello'],
  ] as const) {
    fireEvent.press(await screen.findByText(button))
    expect(await screen.findByText(text)).toBeOnTheScreen()
  }
})

test.each([
  ['replies to a comment', 'comment-reply'],
  ['likes a comment', 'comment-like'],
  ['wants to write one', 'composer-sign-in'],
])('sends a guest who %s to sign-in', async (_, button) => {
  openList(null, posted)
  fireEvent.press(await screen.findByTestId(button))
  await waitFor(() => expect(currentPath()).toBe('/sign-in?returnTo=%2F'))
})

test('sends a reply with its parent comment and the spoiler mark', async () => {
  const { answers } = openList(viewer, posted)
  fireEvent.press(await screen.findByTestId('comment-reply'))
  fireEvent.changeText(await screen.findByLabelText('Write a reply'), 'Twice')
  fireEvent.press(screen.getByLabelText('Contains spoilers'))
  mockResponses({ ...answers, [POST]: { ...posted, id: 'c2', parentId: 'c1', body: 'Twice' } })
  fireEvent.press(screen.getByTestId('post-comment'))
  await screen.findByText('Twice')
  const sent = asked(POST).flatMap(([, { body } = {}]) => (body ? [body] : []))
  expect(sent.at(-1)).toMatchObject({ body: 'Twice', parentId: 'c1', spoiler: true })
  expect(asked('parentId=c1')).not.toHaveLength(0)
  fireEvent.press(screen.getByTestId('show-replies'))
  expect(screen.getByTestId('show-replies')).toHaveTextContent(/1 reply$/)
})

test('"Reply" focuses the comment field, so that the keyboard opens', async () => {
  openList(viewer, posted)
  const reply = await screen.findByTestId('comment-reply')
  const focus = jest.spyOn(TextInput.prototype, 'focus').mockClear()
  fireEvent.press(reply)
  expect(focus).toHaveBeenCalledTimes(1)
})

test('if "Reply" is pressed while a comment is being sent, the next comment becomes the reply until that is cancelled', async () => {
  const { answers } = openList(viewer, posted)
  let end = () => {}
  async function sendAndReply(sending: Promise<unknown>) {
    mockResponses({ ...answers, [POST]: sending })
    fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
    await screen.findByText('Posting…')
    fireEvent.press(screen.getByTestId('comment-reply'))
    await act(async () => end())
  }
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'To all')
  await sendAndReply(new Promise((_, reject) => (end = () => reject(new ClientError('BUSY', '', 503)))))
  expect(await screen.findByLabelText('Add a comment')).toHaveProp('value', 'To all')
  await sendAndReply(new Promise(resolve => (end = () => resolve({ ...posted, id: 'c9', body: 'To all' }))))
  expect(await screen.findByLabelText('Write a reply')).toHaveProp('value', '')
  fireEvent.press(screen.getByTestId('cancel-reply'))
  expect(screen.getByLabelText('Add a comment')).toBeOnTheScreen()
})

test('shows the coins of a comment that came with a Thanks', async () => {
  openList(viewer, { ...posted, thanksCoins: 500 })
  expect(await screen.findByLabelText(/^Thanks · 500/)).toBeOnTheScreen()
})

test('offers no reply and no actions on a deleted comment', async () => {
  openList(
    viewer,
    { ...posted, isOwn: true },
    { ...posted, id: 'c2', isOwn: true, state: 'DELETED', body: null },
  )
  await screen.findByText('This comment is no longer available.')
  expect(screen.getAllByText('Reply')).toHaveLength(1)
  expect(screen.getAllByLabelText('Comment actions')).toHaveLength(1)
})

test("restores an unsaved edit and the comment's spoiler mark when the comments are opened again", async () => {
  const { knock } = openList(viewer, { ...posted, id: 'c8', isOwn: true, version: 1, spoiler: true })
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  async function edit() {
    fireEvent.press(await screen.findByTestId('comment-menu'))
    fireEvent.press(await screen.findByText('Edit'))
    return screen.findByTestId('edit-comment')
  }
  fireEvent.changeText(await edit(), 'Half a')
  await knock()
  await knock()
  expect(await edit()).toHaveProp('value', 'Half a')
  expect(screen.getByRole('switch', { name: 'Contains spoilers' })).toBeChecked()
})

test('if a comment has changed elsewhere, the first press of the save button shows the newer text, and the second saves the edit', async () => {
  const mine = { ...posted, isOwn: true, version: 1 }
  openList(viewer, mine)
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  fireEvent.press(await screen.findByTestId('comment-menu'))
  fireEvent.press(await screen.findByText('Edit'))
  fireEvent.changeText(await screen.findByTestId('edit-comment'), 'Mine')
  fireEvent.press(screen.getByRole('switch', { name: 'Contains spoilers' }))
  const address = '/api/beta/comments/c1'
  jest.mocked(api).mockImplementation(async (path, call) => {
    if (path.startsWith(PAGE)) return { items: [mine], total: 1, nextOffset: null }
    const { body, expectedVersion } = (call?.body ?? {}) as { body?: string; expectedVersion?: number }
    if (!body) return { ...mine, body: 'From my other phone', version: 2 }
    if (expectedVersion !== 2) throw new ClientError('COMMENT_CHANGED', '', 409)
    return { ...mine, body, version: 3 }
  })
  fireEvent.press(screen.getByTestId('save-comment'))
  await screen.findByText('From my other phone')
  await screen.findByText(/^This comment has changed meanwhile/)
  expect(screen.getByTestId('edit-comment')).toHaveProp('value', 'Mine')
  fireEvent.press(screen.getByTestId('save-comment'))
  await screen.findByText('Mine')
  const edits = asked(address).flatMap(([, call]) => (call?.method === 'PATCH' ? [call.body] : []))
  expect(edits).toEqual([1, 2].map(expectedVersion => ({ body: 'Mine', spoiler: true, expectedVersion })))
  expect(screen.queryByTestId('edit-comment')).toBeNull()
})

test('removes a comment that its author deletes', async () => {
  openList(viewer, { ...posted, isOwn: true })
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  fireEvent.press(await screen.findByTestId('comment-menu'))
  mockResponses({ '/comments/c1': { ...posted, state: 'DELETED', body: null } })
  fireEvent.press(await screen.findByText('Delete'))
  await waitFor(() => expect(screen.queryByText('Once')).not.toBeOnTheScreen())
  expect(asked('/comments/c1').at(-1)?.[1]).toMatchObject({ method: 'DELETE' })
})

test("only the channel's owner can block another viewer from commenting and delete their comment", async () => {
  const channel = { id: 'l', name: 'Lantern Row', imageUrl: null }
  const List = () => (
    <MyChannelProvider>
      <Comments thread={{ kind: 'EPISODE', id: 'e1' }} channel={channel} />
    </MyChannelProvider>
  )
  const comment = { ...posted, episodeId: 'e1', creatorId: null, author: { id: 'jun', name: 'Jun' } }
  const answers = {
    [PAGE]: { items: [comment], total: 1, nextOffset: null },
    '/studio/entry': { channelId: null, needsOnboarding: true },
    '/api/beta/channels': [],
  }
  openPage('/', { pages: { index: List }, viewer, answers })
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  fireEvent.press(await screen.findByTestId('comment-menu'))
  await screen.findByText('Report')
  expect(screen.queryByText('Delete comment')).not.toBeOnTheScreen()

  const ownChannels = [{ id: 'l', role: 'OWNER' }]
  mockResponses({ ...answers, '/api/beta/channels': ownChannels, '/channel-block': { blocked: true } })
  await act(() => loadClient.refetchQueries())
  // This button appears once the owner's channels have loaded. The menu is then complete, too.
  await screen.findByTestId('creator-heart')
  async function choose(action: string) {
    fireEvent.press(screen.getByTestId('comment-menu'))
    fireEvent.press(await screen.findByText(action))
    fireEvent.press(await screen.findByTestId('moderation-confirm'))
  }
  await choose('Block commenting in this channel')
  await waitFor(() => expect(screen.queryByTestId('moderation-confirm')).not.toBeOnTheScreen())
  expect(asked('/comments/c1/channel-block').at(-1)?.[1]?.body).toEqual({ blocked: true })
  mockResponses({ ...answers, '/channel-moderation': { id: 'c1', state: 'DELETED' } })
  await choose('Delete comment')
  await waitFor(() => expect(screen.queryByText('Once')).not.toBeOnTheScreen())
  expect(asked('/comments/c1/channel-moderation')).not.toHaveLength(0)
})

test("the channel's owner can give a comment a heart and take it back", async () => {
  const List = () => (
    <MyChannelProvider>
      <Comments
        thread={{ kind: 'EPISODE', id: 'e1' }}
        channel={{ id: 'l', name: 'Lantern Row', imageUrl: null }}
      />
    </MyChannelProvider>
  )
  jest.mocked(api).mockImplementation(async (path, { body } = {}) => {
    if (path.endsWith('/creator-heart')) return { creatorHeart: (body as { hearted: boolean }).hearted }
    if (path.startsWith(PAGE)) return { items: [posted], total: 1, nextOffset: null }
    return path === '/api/beta/channels' ? [{ id: 'l', role: 'OWNER' }] : new Promise(() => {})
  })
  openPage('/', { pages: { index: List }, viewer })
  fireEvent.press(await screen.findByLabelText('Add creator heart'))
  await waitFor(() => expect(screen.getByLabelText('Remove creator heart')).toBeEnabled())
  fireEvent.press(screen.getByLabelText('Remove creator heart'))
  await waitFor(() => expect(screen.getByLabelText('Add creator heart')).toBeEnabled())
})

test('shows an edit or deletion in all lists that contain the comment', async () => {
  const mine = { ...posted, isOwn: true, version: 1 }
  const Lists = () => (
    <>
      <CommentCard comment={mine} refresh={async () => {}} reveal={() => {}} />
      <Comments thread={{ kind: 'EPISODE', id: 'e1' }} />
    </>
  )
  // The first page, sorted by likes, doesn't include the viewer's comment.
  const page = { items: [{ ...posted, id: 'c2', body: 'Loved' }], total: 30, nextOffset: null }
  const answers = { [PAGE]: page, [POST]: mine, '/comments/c1': { ...mine, body: 'Twice', version: 2 } }
  openPage('/', { pages: { index: Lists }, viewer, answers })
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  fireEvent.changeText(await screen.findByTestId('comment-field'), 'Once')
  fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
  await waitFor(() => expect(screen.getAllByText('Once')).toHaveLength(2))

  const choose = async (item: string) => {
    fireEvent.press(screen.getAllByTestId('comment-menu')[0]!)
    fireEvent.press(await screen.findByText(item))
  }
  await choose('Edit')
  fireEvent.changeText(await screen.findByTestId('edit-comment'), 'Twice')
  fireEvent.press(screen.getByTestId('save-comment'))
  await waitFor(() => expect(screen.getAllByText('Twice')).toHaveLength(2))
  fireEvent.press(screen.getByLabelText('Sort comments'))
  await screen.findByText('Loved')
  expect(screen.getAllByText('Twice')).toHaveLength(2)

  await choose('Delete')
  await waitFor(() => expect(screen.queryByText('Twice')).not.toBeOnTheScreen())
  screen.getByText('Loved')
})

test('deleting a comment does not remove another comment that is posted during the request', async () => {
  const { answers } = openList(viewer)
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  async function post(id: string, body: string) {
    mockResponses({ ...answers, '/comments/c1': gone, [POST]: { ...posted, id, body, isOwn: true } })
    fireEvent.changeText(await screen.findByTestId('comment-field'), body)
    fireEvent.press(await screen.findByRole('button', { name: 'Comment', disabled: false }))
    await screen.findByText(body)
    await waitFor(() => expect(screen.getByTestId('comment-field')).toHaveProp('value', ''))
  }
  let arrive = () => {}
  const gone = new Promise(resolve => void (arrive = () => resolve({ id: 'c1', state: 'DELETED' })))
  await post('c1', 'Once')
  fireEvent.press(await screen.findByTestId('comment-menu'))
  fireEvent.press(await screen.findByText('Delete'))
  await post('c2', 'Twice')
  await act(async () => arrive())
  await waitFor(() => expect(screen.getAllByTestId('comment')).toHaveLength(1))
  screen.getByText('Twice')
})

test('the report form does not show errors of earlier actions', async () => {
  openList(viewer, posted)
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  await screen.findByTestId('comment')
  const refused = new ClientError('COMMENT_NOT_FOUND', '', 422)
  mockResponses({ '/like': refused, '/reports': refused })
  fireEvent.press(await screen.findByTestId('comment-like'))
  const failure = await screen.findByRole('alert')
  const report = async () => {
    fireEvent.press(screen.getByTestId('comment-menu'))
    fireEvent.press(await screen.findByText('Report'))
    await screen.findByTestId('report-send')
  }
  await report()
  expect(failure).not.toBeOnTheScreen()
  expect(screen.queryByRole('alert')).toBeNull()
  fireEvent.press(screen.getByTestId('report-send'))
  await screen.findByRole('alert')
  fireEvent.press(screen.getByText('Cancel'))
  await report()
  expect(screen.queryByRole('alert')).toBeNull()

  mockResponses({ '/reports': { id: 'r1', status: 'OPEN' }, '/block': refused })
  fireEvent.press(screen.getByText('Harassment'))
  fireEvent.changeText(screen.getByTestId('report-details'), 'Since Monday')
  fireEvent.press(screen.getByTestId('report-send'))
  expect(asked('/reports').at(-1)?.[1]?.body).toEqual({ reason: 'HARASSMENT', details: 'Since Monday' })
  fireEvent.press(await screen.findByText(/^Block (?!user)/))
  await waitFor(() => expect(asked('/users/mina/block').at(-1)?.[1]?.body).toEqual({ blocked: true }))
  fireEvent.press(await screen.findByText('Done'))
  await screen.findByText('Show')
  await screen.findByRole('alert')
})

test('a reported comment that the viewer has made visible again stays visible when a second report fails', async () => {
  openList(viewer, { ...posted, myReport: { status: 'OPEN' } })
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(tell => tell(300, 100, 32, 32))
  fireEvent.press(await screen.findByText('Show'))
  fireEvent.press(screen.getByTestId('comment-menu'))
  fireEvent.press(await screen.findByText('Report'))
  mockResponses({ '/reports': new ClientError('COMMENT_NOT_FOUND', '', 422) })
  fireEvent.press(await screen.findByTestId('report-send'))
  await screen.findByRole('alert')
  expect(screen.getByText('Once')).toBeOnTheScreen()
})
