import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { SupportCase, SupportMessage } from '@/contract/support'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { ToastContext } from '@/design/toast/useToast'
import { screenReader } from '@/platform/screenReader'
import { appActivity } from '@/platform/appActivity/fake'
import { secureStore } from '@/platform/secureStore'
import { setSupportPrefill } from '@/rules/wallet/supportPrefill'
import { SupportScreen } from './SupportScreen'

let mockFocused = true
jest.mock('expo-router', () => ({
  router: { push: jest.fn(), replace: jest.fn(), back: jest.fn(), canGoBack: () => false },
  /** Runs the effect once, as if a page got the focus only when it mounts. */
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, []),
  useIsFocused: () => mockFocused,
  usePathname: () => '/support',
}))
/** True while leaving the page would first ask about unsaved input. */
let guarded = false
jest.mock('expo-router/react-navigation', () => ({
  useNavigation: () => ({}),
  usePreventRemove: (active: boolean) => void (guarded = active),
}))
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/client/api')

const viewer: Viewer = {
  id: 'v1',
  name: 'Mina',
  email: 'mina@vorda.example',
  emailVerified: true,
  role: 'USER',
  locale: 'en',
  image: null,
  creatorId: null,
}
const said = (id: string, author: SupportMessage['author']): SupportMessage => ({
  id,
  author,
  body: `by ${author}`,
  createdAt: '2026-12-01T10:00:00Z',
  kbArticleId: null,
})
const caseOf = (changes: Partial<SupportCase> = {}): SupportCase => ({
  id: 'case 1',
  subject: 'No sound',
  category: 'PLAYBACK',
  status: 'OPEN',
  orderId: null,
  messages: [said('m1', 'CUSTOMER')],
  createdAt: '2026-12-01T10:00:00Z',
  updatedAt: '2026-12-01T10:00:00Z',
  ...changes,
})

const ORDER = {
  id: 'o-9',
  workTitle: 'Cold Harbour',
  offerTitle: 'All episodes',
  createdAt: '2026-12-01T10:00:00Z',
}
const ARTICLE = { id: 'a', category: 'PLAYBACK', title: 'Mute videos', body: 'Turn up the volume.' }

let cases: SupportCase[] = []
let replies: { id: string; caseId: string; subject: string; createdAt: string }[] = []
const sent = jest.fn<unknown, [unknown]>()
const toast = jest.fn()

beforeEach(() => {
  cases = []
  replies = []
  sent.mockReset()
  toast.mockReset()
  jest.mocked(api).mockImplementation(async (path, { method, body } = {}) => {
    if (method === 'POST') return sent(body)
    if (path === '/api/support') return { cases, articles: [ARTICLE] }
    if (path.startsWith('/api/me/notifications')) return { releases: [], replies: [], support: replies }
    if (path === '/api/me/library') return { orders: [ORDER] }
    return cases[0]
  })
})
afterEach(() => loadClient.clear())

const app = (page: ReactNode, as: Viewer | null = viewer) => (
  <VordaTestProvider viewer={as}>
    <ToastContext value={toast}>{page}</ToastContext>
  </VordaTestProvider>
)
async function open(page = <SupportScreen />, as: Viewer | null = viewer) {
  const shown = render(app(page, as))
  await waitFor(() => expect(loadClient.isFetching()).toBe(0))
  // React Query notifies the page of a response in a timer, so the page may not show the response yet.
  await act(() => new Promise(done => setTimeout(done)))
  return shown
}
async function press(name: string) {
  const button = await screen.findByText(name)
  await act(async () => fireEvent.press(button))
}
const write = (field: string, text: string) => fireEvent.changeText(screen.getByTestId(field), text)

test('the form for a new case reports one missing field at a time, and then that the service has refused the case', async () => {
  const announced = jest.spyOn(screenReader, 'announce')
  await open()
  await press('Create case')
  expect(announced).toHaveBeenLastCalledWith('Choose a category for your case.')
  expect(screen.queryByText('Enter a subject.')).toBeNull()

  await press('Choose a category')
  await press('Refund')
  fireEvent.press(screen.getByTestId('support-order'))
  await press('Cold Harbour')
  expect(guarded).toBe(false)
  write('support-subject', '  ')
  await press('Create case')
  expect(screen.getByText('Enter a subject.')).toBeTruthy()
  write('support-subject', ' Coins')
  expect(screen.queryByText('Enter a subject.')).not.toBeOnTheScreen()
  await press('Create case')
  expect(screen.getByText('Enter a message.')).toBeTruthy()
  write('support-message', ' They are gone. ')
  expect(guarded).toBe(true)
  expect(sent).not.toHaveBeenCalled()

  sent.mockImplementationOnce(() => {
    throw new ClientError('REQUEST_FAILED', 'The service refuses.', 503)
  })
  expect(screen.queryByRole('alert')).not.toBeOnTheScreen()
  await press('Create case')
  expect(screen.getByRole('alert')).toBeOnTheScreen()
  expect(screen.getByTestId('support-subject').props.value).toBe(' Coins')

  sent.mockImplementation(() => (cases = [caseOf()])[0])
  await press('Create case')
  expect(sent).toHaveBeenLastCalledWith({
    subject: ' Coins',
    category: 'REFUND',
    orderId: 'o-9',
    message: 'They are gone.',
    timeZone: 'Asia/Seoul',
    diagnostics: expect.objectContaining({ platform: 'android', runtimeVersion: '1.0.0' }),
  })
  expect(screen.getByTestId('support-subject').props.value).toBe('')
  expect(toast.mock.calls).toEqual([['Message submitted.']])
  expect(guarded).toBe(false)
  fireEvent.press(await screen.findByText('No sound'))
  expect(router.push).toHaveBeenLastCalledWith('/support/case%201')
})

test('the message cannot be changed while the case is being sent', async () => {
  let answer = () => {}
  sent.mockImplementation(() => new Promise<SupportCase>(done => (answer = () => done(caseOf()))))
  await open()
  await press('Choose a category')
  await press('Refund')
  write('support-subject', 'No sound')
  write('support-message', 'It is mute.')
  fireEvent.press(screen.getByTestId('support-send'))
  await waitFor(() => expect(sent).toHaveBeenCalled())
  write('support-message', 'It is mute. Also with headphones.')
  expect(screen.getByTestId('support-message').props.value).toBe('It is mute.')
  await act(async () => answer())
})

test('an unsent case keeps its category, order and subject until the viewer returns', async () => {
  const page = await open()
  await press('Choose a category')
  await press('Refund')
  fireEvent.press(screen.getByTestId('support-order'))
  await press('Cold Harbour')
  write('support-subject', 'Coins')
  page.unmount()

  await open()
  for (const text of ['Refund', 'Cold Harbour']) expect(screen.getByText(text)).toBeOnTheScreen()
  expect(screen.getByTestId('support-subject')).toHaveProp('value', 'Coins')
  write('support-subject', '')
})

test('a sent reply appears in its conversation even if the connection is lost right after sending', async () => {
  cases = [caseOf()]
  await open(<SupportScreen id="case 1" />)
  write('support-message', 'It is still mute, also with headphones.')
  sent.mockImplementation(body => {
    const reply = { ...said('m2', 'CUSTOMER'), body: (body as { message: string }).message }
    jest.mocked(api).mockRejectedValue(new ClientError('NETWORK_ERROR', 'Lost.', 0))
    return caseOf({ messages: [said('m1', 'CUSTOMER'), reply] })
  })
  await press('Send reply')
  await screen.findByText('It is still mute, also with headphones.')
  expect(toast.mock.calls).toEqual([['Message submitted.']])
  expect(screen.getByTestId('support-message').props.value).toBe('')
})

test('a reply that could not be sent stays in its field with an error, and does not appear in other conversations', async () => {
  cases = [caseOf({ id: 'case 8' })]
  const thread = await open(<SupportScreen id="case 8" />)
  write('support-message', 'It is still mute.')
  sent.mockImplementation(() => {
    throw new ClientError('REQUEST_FAILED', 'The service refuses.', 503)
  })
  await press('Send reply')
  expect(screen.getByTestId('support-message')).toHaveProp('value', 'It is still mute.')
  expect(screen.getByRole('alert')).toBeOnTheScreen()
  thread.unmount()

  cases = [caseOf({ id: 'case 9' })]
  await open(<SupportScreen id="case 9" />)
  expect(screen.getByTestId('support-message')).toHaveProp('value', '')
})

test('a case is sent again if it never arrived, but not if only the response was lost', async () => {
  const answer = jest.mocked(api).getMockImplementation()
  let isThere = true
  jest.mocked(api).mockImplementation(async (path, options = {}) => {
    if (!isThere && !options.method) throw new ClientError('NETWORK_ERROR', '', 0)
    return answer?.(path, options)
  })
  // An older case with the same text.
  const asked = caseOf({ category: 'REFUND', messages: [{ ...said('m1', 'CUSTOMER'), body: 'It is mute.' }] })
  cases = [asked]
  let arrives = false
  sent.mockImplementation(() => {
    if (arrives) cases = [...cases, { ...asked, id: 'case 2' }]
    isThere = false
    throw new ClientError('NETWORK_ERROR', '', 0)
  })
  await open()
  await press('Choose a category')
  await press('Refund')
  write('support-subject', 'No sound')
  write('support-message', 'It is mute.')
  const ask = async () => {
    isThere = true
    await press('Create case')
  }
  await ask()
  expect(screen.getByTestId('support-subject').props.value).toBe('No sound')
  arrives = true
  await ask()
  expect(screen.getByTestId('support-subject').props.value).toBe('No sound')
  await ask()
  expect(screen.getByTestId('support-subject').props.value).toBe('')
  expect(sent).toHaveBeenCalledTimes(2)
})

test('a new case can be sent even if the app cannot read one of the existing cases', async () => {
  const answer = jest.mocked(api).getMockImplementation()
  let failure = new ClientError('NETWORK_ERROR', 'Lost.', 0)
  jest.mocked(api).mockImplementation(async (path, options = {}) => {
    if (path === '/api/support' && !options.method) throw failure
    return answer?.(path, options)
  })
  sent.mockReturnValue(caseOf())
  await open()
  await press('Choose a category')
  await press('Refund')
  write('support-subject', 'No sound')
  write('support-message', 'It is mute.')
  await press('Create case')
  expect(sent).not.toHaveBeenCalled()
  failure = new ClientError('INVALID_RESPONSE', 'No.', 200)
  await press('Create case')
  expect(sent).toHaveBeenCalledTimes(1)
  expect(screen.getByTestId('support-subject')).toHaveProp('value', '')
})

test('a request that another page has prepared can be sent without a message', async () => {
  setSupportPrefill({
    category: 'PURCHASE',
    orderId: 'o-7',
    from: 'receipt',
    subject: 'Missing coins',
    summary: ['Pack of 100'],
  })
  await open()
  sent.mockReturnValue(caseOf())
  await press('Send as it is')
  expect(sent).toHaveBeenCalledWith(expect.objectContaining({ message: 'Pack of 100\nOrder o-7' }))
  expect(sent).not.toHaveBeenCalledWith(expect.objectContaining({ orderId: 'o-7' }))
  expect(router.replace).toHaveBeenCalledWith('/support/case%201?sent=1&from=receipt')
})

test('a support request prepared by another page is discarded after one visit, even if its form was never shown', async () => {
  const facts = { orderId: null, subject: 'Missing coins', summary: ['Pack of 100'] }
  setSupportPrefill({ category: 'PURCHASE', from: 'receipt', ...facts })
  render(app(<SupportScreen />)).unmount()
  await open()
  expect(screen.getByTestId('support-subject')).toHaveProp('value', '')
})

test('a support request that another page has prepared does not replace a subject that the viewer has typed', async () => {
  const pages = (second: boolean) => (
    <>
      <SupportScreen />
      {second && <SupportScreen />}
    </>
  )
  const shown = await open(pages(false))
  write('support-subject', 'Coins')
  const summary = ['Pack of 100']
  setSupportPrefill({
    category: 'PURCHASE',
    orderId: null,
    from: 'receipt',
    subject: 'Missing coins',
    summary,
  })
  shown.rerender(app(pages(true)))
  expect(await screen.findAllByText('· Pack of 100')).not.toHaveLength(0)
  for (const field of screen.getAllByTestId('support-subject')) expect(field).toHaveProp('value', 'Coins')
  shown.rerender(app(pages(false)))
  write('support-subject', '')
})

test('replies from support count as read once their conversation was open, and the list never shows them as unread again', async () => {
  cases = [caseOf({ messages: [said('s1', 'STAFF'), said('kb', 'KB'), said('s2', 'STAFF')] })]
  // Other tests may have read some of these replies.
  await secureStore.deleteItemAsync('support-replies.76-31')
  replies = ['s1', 's2', 's3'].map(id => ({ id, caseId: 'case 1', subject: id, createdAt: '' }))
  const center = await open()
  await screen.findByText('Support replies (3)')
  fireEvent.press(screen.getByTestId('support-reply-s1'))
  expect(router.push).toHaveBeenLastCalledWith('/support/case%201')
  center.unmount()

  const thread = await open(<SupportScreen id="case 1" />)
  await waitFor(() => expect(secureStore.getItem('support-replies.76-31')).toBe('["s1","s2"]'))
  thread.unmount()

  const load = secureStore.getItemAsync
  const slowStore = jest.spyOn(secureStore, 'getItemAsync').mockImplementation(async key => {
    await new Promise(resolve => setTimeout(resolve, 200))
    return load(key)
  })
  await open()
  expect(await screen.findByText(/^Support replies/)).toHaveTextContent('Support replies (1)')
  slowStore.mockRestore()
})

test('a conversation shows new messages when the viewer returns from another page or app', async () => {
  cases = [caseOf()]
  const page = () => app(<SupportScreen id="case 1" />)
  const thread = await open(<SupportScreen id="case 1" />)
  write('support-message', 'It is still mute.')
  expect(guarded).toBe(true)
  cases = [caseOf({ messages: [said('m1', 'CUSTOMER'), said('s1', 'STAFF')] })]
  for (mockFocused of [false, true]) await act(async () => thread.rerender(page()))
  expect(await screen.findByText('by STAFF')).toBeTruthy()

  cases = [caseOf({ messages: [said('k1', 'KB')] })]
  act(() => appActivity.change(true))
  expect(await screen.findByText('by KB')).toBeTruthy()

  cases = [caseOf({ status: 'RESOLVED' })]
  act(() => appActivity.change(true))
  await screen.findByText(/This conversation is resolved/)
  expect(screen.getByTestId('support-message').props.value).toBe('It is still mute.')
  write('support-message', '')
  expect(screen.queryByText('Send reply')).not.toBeOnTheScreen()
})

test('the help center updates its list of cases when the viewer returns', async () => {
  cases = [caseOf()]
  const center = await open()
  cases = [caseOf({ status: 'RESOLVED' })]
  const comeBack = async () => {
    for (mockFocused of [false, true]) await act(async () => center.rerender(app(<SupportScreen />)))
  }
  await comeBack()
  expect(await screen.findByText(/^Resolved/)).toBeOnTheScreen()

  jest.mocked(api).mockRejectedValue(new ClientError('NETWORK_ERROR', 'Lost.', 0))
  await comeBack()
  expect(screen.getByText(/^Resolved/)).toBeOnTheScreen()
  expect(screen.queryByTestId('load-error')).not.toBeOnTheScreen()
})

test('the help center shows the help articles, and links to the deletion of the account', async () => {
  await open()
  expect(screen.getByText('Turn up the volume.')).toBeOnTheScreen()
  await press('How to delete your account')
  expect(router.push).toHaveBeenLastCalledWith('/legal/account-deletion')
})

test('after sending a prepared request, the viewer can return to the page that prepared it', async () => {
  cases = [caseOf({ status: 'RESOLVED' })]
  const thread = await open(<SupportScreen id="case 1" sent from="watch" />)
  await press('Back to the episode')
  expect(router.replace).toHaveBeenLastCalledWith('/')
  expect(screen.queryByText('Send reply')).toBeNull()
  thread.unmount()

  await open(<SupportScreen id="case 1" sent from="receipt" />)
  await press('Back to the receipt')
  expect(router.replace).toHaveBeenLastCalledWith('/coins')
})

test('a guest returns to the conversation after signing in', async () => {
  await open(<SupportScreen id="case 1" />, null)
  await press('Sign in to contact support')
  expect(router.push).toHaveBeenLastCalledWith('/sign-in?returnTo=%2Fsupport%2Fcase%25201')
})

test('shows a loading indicator until the app knows who is signed in', async () => {
  render(
    <VordaTestProvider ready={false}>
      <SupportScreen />
    </VordaTestProvider>,
  )
  await act(async () => {})
  expect(screen.getByRole('progressbar')).toBeTruthy()
})
