import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { GestureDetector, State } from 'react-native-gesture-handler'
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils'
import { api, sessionRequestScope } from '@/client/api'
import { readSecureDraft, saveSecureDraft } from '@/client/drafts'
import { ClientError } from '@/client/http/ClientError'
import type { ThanksPolicy, ThanksReceipt } from '@/contract/thanks'
import type { Viewer } from '@/contract/viewer'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { ToastContext } from '@/design/toast/useToast'
import { secureStore } from '@/platform/secureStore'
import { createCommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { listedEpisode, workDetail } from '../catalog/fixtures/workDetail'
import { forgetInterruptedComments } from '../playback/parts/interruptedComments'
import { WatchComments } from '../playback/WatchComments'

jest.mock('@/client/api')
beforeEach(() => void jest.mocked(api).mockReset())
// Otherwise the comments that were open at the end of a test open again in the next one.
afterEach(forgetInterruptedComments)

const EPISODE = '7f1c1f60-5f0a-4f7e-9a51-0c2b8f3f9d11'
const RECEIPT = '0b0f6f0e-6d3c-4a51-8f0a-5b7f6d1c2e3a'
const SCENE = { mediaVersionId: '3d5b1c9a-1f5e-4c55-9a0e-6b1f0e2d7c44', offsetSeconds: 75 }
const policy = { id: RECEIPT, enabled: true, amounts: [200, 500, 1000] } as ThanksPolicy
const mina = { id: 'mina', name: 'Mina', emailVerified: true } as Viewer

const answers = {
  '/harbour': { ...workDetail(0), episodes: [listedEpisode(1, { id: EPISODE })] },
  '/thanks-policy': policy,
  '/wallet': { balance: 5000, rewardBalance: 100, frozen: false, entries: [] },
}

const toast = jest.fn()
function Watch() {
  const [layoutStore] = useState(createCommentLayoutStore)
  return (
    <ToastContext value={toast}>
      <WatchComments
        episodeId={String(useLocalSearchParams().id)}
        workSlug="harbour"
        episodeTitle="Tide 1"
        channel={null}
        currentScene={() => SCENE}
        layoutStore={layoutStore}
      />
    </ToastContext>
  )
}
/** Most tests have their own viewer, because the phone keeps a viewer's draft and unfinished Thanks. */
const open = (viewer: Viewer | null, news = {}, query = '?thanks=1') =>
  openPage(`/watch/${EPISODE}${query}`, {
    pages: { 'watch/[id]': Watch, '[...page]': () => null },
    viewer,
    answers: { ...news, ...answers },
  })
const press = (id: string) => fireEvent.press(screen.getByTestId(id))
const sent = () => asked('/beta/thanks').flatMap(([, { body } = {}]) => (body ? [body] : []))

const receipt = { id: RECEIPT, episodeId: EPISODE, status: 'PAID', commentId: 'c7' } as ThanksReceipt
const held = { ...receipt, messageStatus: 'HELD' }
const published = { ...receipt, messageStatus: 'PUBLISHED' }

test('a Thanks that the service refused can be sent again, and its comment can be opened afterwards', async () => {
  open(mina, { '/thanks': new ClientError('THANKS_POLICY_CHANGED', '', 409) })
  await screen.findByText('Thank Moonwell')
  fireEvent.changeText(screen.getByTestId('thanks-message'), 'What an ending!')
  fireEvent.press(screen.getByLabelText('Contains spoilers'))
  fireEvent.press(screen.getByLabelText('Attach current scene'))
  press('thanks-amount-1000')
  press('thanks-send')
  expect(sent()).toEqual([])
  screen.getByText('Tap again to send 1,000 coins.')
  press('thanks-send')
  await waitFor(() => expect(sent()).toHaveLength(1))
  await waitFor(() => expect(screen.getByTestId('thanks-send')).toBeEnabled())

  mockResponses({ '/thanks': published, [`/${RECEIPT}`]: published, ...answers })
  press('thanks-send')
  press('thanks-send')
  await screen.findByText('Thanks sent')
  const wished = { episodeId: EPISODE, coins: 1000, body: 'What an ending!', spoiler: true, anchor: SCENE }
  expect(sent()).toEqual([expect.objectContaining(wished), expect.objectContaining(wished)])
  mockResponses({
    '/comments': { items: [], total: 1, nextOffset: null },
    [`/${RECEIPT}`]: published,
    ...answers,
  })
  fireEvent.press(screen.getByText('View support comment'))
  await waitFor(() => expect(asked('/comments/c7')).toHaveLength(1))
  fireEvent.press(await screen.findByTestId('composer-thanks'))
  await waitFor(() => expect(screen.getByTestId('thanks-message')).toHaveProp('value', 'Thanks!'))
})

test('adds the chosen emoji to the message of a Thanks, and shows the chosen amount beside it', async () => {
  open({ ...mina, id: 'hana' })
  await screen.findByText('Thank Moonwell')
  press('thanks-emoji')
  fireEvent.press(screen.getByRole('button', { name: /^😍/ }))
  expect(screen.getByTestId('thanks-message')).toHaveProp('value', 'Thanks!😍')
  expect(screen.queryByRole('button', { name: /^😍/ })).not.toBeOnTheScreen()
  press('thanks-amount-200')
  expect(screen.getByRole('button', { name: '200', selected: true })).toBeOnTheScreen()
  expect(screen.getByLabelText('Thanks · 200 coins')).toBeOnTheScreen()
})

test('the current scene can be attached to a Thanks and removed again', async () => {
  open({ ...mina, id: 'joo' })
  await screen.findByText('Thank Moonwell')
  fireEvent.press(screen.getByRole('checkbox', { name: 'Attach current scene' }))
  fireEvent.press(screen.getByRole('checkbox', { name: 'Attach current scene · 1:15', checked: true }))
  expect(screen.getByRole('checkbox', { name: 'Attach current scene', checked: false })).toBeOnTheScreen()
})

test('a drag along the slider and a tap on it choose the amount of a Thanks', async () => {
  open({ ...mina, id: 'dan' })
  await screen.findByText('Thank Moonwell')
  const rail = screen
    .getByTestId('thanks-slider')
    .find(({ type, props }) => typeof type === 'string' && props.onLayout)
  await act(async () => fireEvent(rail, 'layout', { nativeEvent: { layout: { width: 300 } } }))
  const slider = screen.UNSAFE_getAllByType(GestureDetector).at(-1)
  const amount = screen.getByTestId('thanks-amount')
  for (const [index, x, coins] of [
    [0, 300, '1,000 coins'],
    [1, 10, '200 coins'],
  ] as const) {
    const gesture = slider?.props.gesture.toGestureArray()[index]
    await act(async () => fireGestureHandler(gesture, [{ state: State.ACTIVE, x }]))
    expect(amount).toHaveTextContent(coins)
  }
})

test('"Learn more" explains a Thanks, and the back button returns to the form', async () => {
  open({ ...mina, id: 'seo' })
  await screen.findByText('Thank Moonwell')
  fireEvent.press(screen.getByText('Learn more'))
  screen.getByText(/^Thanks adds a support badge to your comment/)
  press('thanks-help-back')
  expect(screen.getByTestId('thanks-send')).toBeOnTheScreen()
})

test('a viewer with exactly enough paid coins can send a Thanks', async () => {
  // The 100 free coins can't pay for a Thanks.
  const wallet = { ...answers['/wallet'], balance: 600, rewardBalance: 100 }
  open({ ...mina, id: 'uma' }, { '/api/beta/wallet': wallet, '/thanks': published })
  await screen.findByText('Thank Moonwell')
  expect(screen.getByTestId('thanks-amount')).toHaveTextContent('500 coins')
  press('thanks-send')
  expect(await screen.findByText('Thanks sent')).toBeOnTheScreen()
})

test('reopens a Thanks after the next sign-in if its response was lost before the session ended', async () => {
  const yuna = { ...mina, id: 'yuna' }
  const lost = { '/thanks': new ClientError('NETWORK_ERROR', '', 0) }
  open(yuna, lost)
  await screen.findByText('Thank Moonwell')
  press('thanks-send')
  await waitFor(() => expect(sent()).not.toHaveLength(0))
  await waitFor(() => expect(screen.getByTestId('thanks-send')).toBeEnabled())
  const session = jest.spyOn(sessionRequestScope, 'isOver').mockReturnValue(true)
  screen.unmount()
  session.mockRestore()
  expect(toast.mock.calls).toMatchObject([[{ message: 'Sign in again. What you wrote is still here.' }]])
  toast.mockClear()
  open(yuna, lost, '')
  await screen.findByTestId('thanks-send')
  mockResponses({ '/thanks': published, [`/${RECEIPT}`]: published, ...answers })
  press('thanks-send')
  fireEvent.press(await screen.findByText('View receipt'))
  await waitFor(() => expect(currentPath()).toBe(`/thanks/${RECEIPT}`))
})

test('does not say that text was kept when the session ends before the viewer has written anything', async () => {
  open({ ...mina, id: 'sol' })
  await screen.findByText('Thank Moonwell')
  const session = jest.spyOn(sessionRequestScope, 'isOver').mockReturnValue(true)
  screen.unmount()
  session.mockRestore()
  expect(toast.mock.calls).toMatchObject([[{ message: 'Sign in again to continue.' }]])
  toast.mockClear()
})

test('signing out with an unsent Thanks shows no notice that its text was kept', async () => {
  open({ ...mina, id: 'eun' })
  await screen.findByText('Thank Moonwell')
  fireEvent.changeText(screen.getByTestId('thanks-message'), 'Encore!')
  const session = jest.spyOn(sessionRequestScope, 'isOver').mockReturnValue(true)
  const left = jest.replaceProperty(sessionRequestScope, 'hasLeft', true)
  screen.unmount()
  session.mockRestore()
  left.restore()
  expect(toast).not.toHaveBeenCalled()
})

test.each([
  ['paid', published, 'Thanks sent'],
  ['lost', new ClientError('NETWORK_ERROR', '', 0), expect.stringMatching(/^Sending could not be confirmed/)],
])(
  'shows the result in a toast if the dialog was closed meanwhile (result: %s)',
  async (end, answered, told) => {
    let arrive = () => {}
    const late = new Promise((resolve, reject) => {
      arrive = () => (answered instanceof Error ? reject(answered) : resolve(answered))
    })
    open({ ...mina, id: `closes-${end}` }, { '/thanks': late })
    await screen.findByText('Thank Moonwell')
    const before = sent().length
    press('thanks-send')
    await waitFor(() => expect(sent()).toHaveLength(before + 1))
    press('thanks-close')
    expect(toast).not.toHaveBeenCalled()
    await act(async () => arrive())
    await waitFor(() => expect(toast).toHaveBeenCalledWith(told))
    toast.mockClear()
  },
)

test('reloads the comments when the comment of a Thanks is published after the dialog was closed', async () => {
  // The app may still be polling the receipt of another test.
  const id = '5c2f1b7a-93d0-4f0e-8b1c-2a6d7e8f9012'
  const pending = { ...receipt, id, messageStatus: 'PENDING' }
  open({ ...mina, id: 'kai' }, { '/thanks': pending, [`/${id}`]: pending })
  await screen.findByText('Thank Moonwell')
  press('thanks-send')
  await screen.findByText('Thanks sent')
  press('thanks-close')
  const before = asked('/comments').length
  mockResponses({ [`/${id}`]: { ...published, id }, ...answers })
  await waitFor(() => expect(asked('/comments').length).toBeGreaterThan(before))
})

test('keeps the receipt and shows an error when refreshing it fails', async () => {
  const pending = { ...receipt, messageStatus: 'PENDING' }
  open({ ...mina, id: 'lea' }, { '/thanks': pending, [`/${RECEIPT}`]: pending })
  await screen.findByText('Thank Moonwell')
  press('thanks-send')
  const refresh = await screen.findByText('Refresh receipt status')
  await waitFor(() => expect(asked(`/${RECEIPT}`)).not.toHaveLength(0))
  mockResponses({ [`/${RECEIPT}`]: new ClientError('NETWORK_ERROR', 'Lost.', 0), ...answers })
  fireEvent.press(refresh)
  await screen.findByText(/^The service is unavailable/)
  expect(screen.queryByText("Couldn't load this")).not.toBeOnTheScreen()
  expect(screen.getByText('Thanks sent')).toBeOnTheScreen()
})

test('publishes the comment of a Thanks when "Retry comment publication" is pressed', async () => {
  open({ ...mina, id: 'noa' }, { '/thanks': held, [`/${RECEIPT}`]: held })
  await screen.findByText('Thank Moonwell')
  fireEvent.changeText(screen.getByTestId('thanks-message'), 'Encore!')
  press('thanks-send')
  const again = await screen.findByText('Retry comment publication')
  // The result of the press shows even though reloading the receipt fails.
  const lost = new ClientError('NETWORK_ERROR', 'Lost.', 0)
  mockResponses({ '/message': published, [`/${RECEIPT}`]: lost, ...answers })
  const before = asked('/comments').length
  fireEvent.press(again)
  await screen.findByText('Your support comment is published.')
  await waitFor(() => expect(asked('/comments').length).toBeGreaterThan(before))
  expect(asked(`/${RECEIPT}/message`)).toHaveLength(1)
  fireEvent.press(screen.getByText('Send another Thanks'))
  await waitFor(() => expect(screen.getByTestId('thanks-message')).toHaveProp('value', 'Thanks!'))
  expect(screen.getByTestId('thanks-send')).toBeEnabled()
})

test('when the viewer leaves, the form keeps an unsent message, but not one that was paid for', async () => {
  const ida = { ...mina, id: 'ida' }
  const reopen = async () => {
    screen.unmount()
    await new Promise(setImmediate)
    open(ida, { '/thanks': published, [`/${RECEIPT}`]: published })
    await waitFor(() => expect(screen.getByTestId('thanks-send')).toBeEnabled())
  }
  open(ida)
  await screen.findByText('Thank Moonwell')
  fireEvent.changeText(screen.getByTestId('thanks-message'), 'Encore!')
  await reopen()
  expect(screen.getByTestId('thanks-message')).toHaveProp('value', 'Encore!')
  press('thanks-send')
  fireEvent.press(await screen.findByText('Send another Thanks'))
  await reopen()
  expect(screen.getByTestId('thanks-message')).toHaveProp('value', 'Thanks!')
})

test('stores no draft of a Thanks that was only opened or has been sent, as it could replace another draft', async () => {
  const draftId = `thanks:rin:${EPISODE}`
  const openReady = async () => {
    open({ ...mina, id: 'rin' }, { '/thanks': published, [`/${RECEIPT}`]: published })
    await waitFor(() => expect(screen.getByTestId('thanks-send')).toBeEnabled())
  }
  await openReady()
  press('thanks-close')
  screen.unmount()
  expect(await readSecureDraft(draftId)).toBeNull()

  await saveSecureDraft(draftId, { body: 'Encore!' })
  await openReady()
  press('thanks-send')
  await screen.findByText('Thanks sent')
  screen.unmount()
  expect(await readSecureDraft(draftId)).toBeNull()
})

test('closing a Thanks keeps a stored draft that could not be read', async () => {
  const draftId = `thanks:bo:${EPISODE}`
  await saveSecureDraft(draftId, { body: 'Encore!' })
  const read = secureStore.getItemAsync
  const failingRead = jest
    .spyOn(secureStore, 'getItemAsync')
    .mockImplementation(key => (key.startsWith('vorda_draft_') ? Promise.reject(new Error()) : read(key)))
  open({ ...mina, id: 'bo' })
  await waitFor(() => expect(screen.getByTestId('thanks-send')).toBeEnabled())
  press('thanks-close')
  screen.unmount()
  failingRead.mockRestore()
  expect(await readSecureDraft(draftId)).toEqual({ body: 'Encore!' })
})

test.each([
  [
    'a guest to sign-in',
    null,
    'Sign in to send Thanks',
    `/sign-in?returnTo=%2Fwatch%2F${EPISODE}%3Fthanks%3D1`,
  ],
  [
    'a viewer with an unverified email to the verification',
    { ...mina, emailVerified: false },
    'Verify email',
    '/verify-email',
  ],
  [
    'a viewer with too few coins to the coin shop',
    { ...mina, id: 'ara' },
    'Top up',
    `/coins?need=500&title=Tide+1&thanksEpisode=${EPISODE}`,
  ],
])('the button of the Thanks dialog takes %s', async (_, viewer, button, to) => {
  open(viewer, { '/api/beta/wallet': { ...answers['/wallet'], balance: 150 } })
  fireEvent.press(await screen.findByText(button))
  await waitFor(() => expect(currentPath()).toBe(to))
  await act(async () => {})
})

test('closing the comments opens no Thanks if the viewer has asked for one before, but then returned to the comments', async () => {
  open(mina, { '/comments': { items: [], total: 0, nextOffset: null } }, '?comment=c7')
  const thanksButton = await screen.findByTestId('composer-thanks')
  await act(async () => {
    fireEvent.press(thanksButton)
    router.setParams({ comment: 'c8' })
  })
  await act(async () => press('close-comments'))
  await waitFor(() => expect(screen.queryByTestId('comments-sheet')).not.toBeOnTheScreen())
  expect(screen.queryByTestId('thanks-send')).not.toBeOnTheScreen()
})
