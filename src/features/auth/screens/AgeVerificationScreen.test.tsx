import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ExpoRoot, router, Stack, useLocalSearchParams } from 'expo-router'
import type { ComponentType } from 'react'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import { refetchFailedQueries } from '@/client/load/refetchUntilAnswered'
import type { AdultVerificationStatus } from '@/contract/adultVerification'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { href } from '@/platform/links'
import { openedUrls } from '@/platform/links/fake'
import { PrivateWebView } from '@/platform/webView/fake'
import { verificationPlaybackIntents } from '@/rules/auth/verificationPlaybackIntents'
import { takeVerificationRentReturn } from '@/rules/rentals/rentalIntents'
import { AgeVerificationScreen } from './AgeVerificationScreen'

jest.mock('@/client/api')
jest.mock('../AuthScreen', () => ({ AuthScreen: () => null }))

const VIEWER = { id: 'ada' } as Viewer
const ATTEMPT = `vordaav_${'a1'.repeat(16)}`
const UNPROVEN: AdultVerificationStatus = { verified: false, verifiedAt: null, available: true }
const PROVEN = { ...UNPROVEN, verified: true, verifiedAt: '2026-05-01T00:00:00Z' }

/** The mocked responses, by method and last part of the path. */
let answers: Record<string, () => unknown>

const posted = () =>
  jest.mocked(api).mock.calls.flatMap(([path, options]) => {
    const end = path.split('/').at(-1)
    return options?.method === 'POST' && !end?.startsWith('playback') ? [end] : []
  })

const routes: Record<string, ComponentType> = {
  './_layout.tsx': () => (
    <VordaTestProvider viewer={VIEWER}>
      <Stack screenOptions={{ headerShown: false }} />
    </VordaTestProvider>
  ),
  './watch/[id].tsx': () => <Text>Watch page</Text>,
  './legal.tsx': () => <Text>Legal page</Text>,
  './verify-age.tsx': function VerifyAge() {
    const { intent } = useLocalSearchParams<{ intent?: string }>()
    return <AgeVerificationScreen next="/watch/e1" intent={intent} />
  },
}
const context = Object.assign((id: string) => ({ default: routes[id] }), {
  keys: () => Object.keys(routes),
  resolve: (id: string) => id,
  id: 'routes',
})

const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)))
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

/** Opens the verification from the page of an adults-only episode. */
async function open(query = '') {
  render(<ExpoRoot context={context} location="/watch/e1" />)
  act(() => router.push(href(`/verify-age${query}`)))
  await pass(500)
}

/** Returns whether the episode that asked for the verification plays automatically. */
const starts = () =>
  verificationPlaybackIntents.consume(
    { viewerId: VIEWER.id, locale: 'en', target: { kind: 'episode', id: 'e1' } },
    { authorized: true, sourceReady: true, focused: true, foreground: true },
  )

beforeEach(() => {
  jest.useFakeTimers()
  loadClient.clear()
  answers = {
    'GET adult-verification': () => UNPROVEN,
    'POST declare': () => ({ ...PROVEN, method: 'DECLARATION' }),
    'POST start': () => ({ merchantUid: ATTEMPT, impCode: 'imp', expiresAt: '' }),
    'POST complete': () => ({ ...PROVEN, method: 'PORTONE' }),
  }
  jest.mocked(api).mockReset()
  jest.mocked(api).mockImplementation(async (path, { method = 'GET' } = {}) => {
    const answer = answers[`${method} ${path.split('?')[0]?.split('/').at(-1)}`]
    if (!answer) throw new ClientError('NOT_FOUND', 'Nothing', 404)
    return answer()
  })
})

describe('declaring the age with a checkbox', () => {
  test('sends a ticked declaration only once, then returns to the episode and plays it', async () => {
    await open()
    const tick = () => fireEvent.press(screen.getByRole('checkbox'))
    tick()
    tick()
    press('Confirm age')
    expect(posted()).toEqual([])
    tick()
    const confirm = screen.getByRole('button', { name: 'Confirm age' })
    act(() => {
      fireEvent.press(confirm)
      fireEvent.press(confirm)
    })
    await pass(1000)
    expect(posted()).toEqual(['declare'])
    expect(screen.getByText('Watch page')).toBeOnTheScreen()
    expect(starts()).toBe(true)
  })

  test('returns to the page below without playing the episode when the viewer cancels', async () => {
    await open()
    press('Cancel')
    await pass(500)
    expect(screen.getByText('Watch page')).toBeOnTheScreen()
    expect(starts()).toBe(false)
  })

  test("shows an error when the service doesn't accept a declaration, and lets the viewer try again", async () => {
    answers['POST declare'] = () => UNPROVEN
    await open()
    fireEvent.press(screen.getByRole('checkbox'))
    press('Confirm age')
    await pass(500)
    expect(screen.getByText('Verification wasn’t completed')).toBeOnTheScreen()
    press('Try verification again')
    await pass(0)
    expect(screen.getByText('Confirm your age')).toBeOnTheScreen()
  })

  test('returns to the episode when a declaration without a response turns out to have been accepted', async () => {
    await open()
    const lost = () => {
      throw new ClientError('NETWORK_ERROR', 'Lost', 0)
    }
    answers['POST declare'] = lost
    answers['GET adult-verification'] = lost
    fireEvent.press(screen.getByRole('checkbox'))
    press('Confirm age')
    await pass(500)
    expect(screen.getByText('Verification wasn’t completed')).toBeOnTheScreen()
    answers['GET adult-verification'] = () => PROVEN
    await act(async () => refetchFailedQueries(loadClient))
    await pass(500)
    expect(screen.getByText('Watch page')).toBeOnTheScreen()
  })

  test("lets the viewer declare their age again while the service doesn't respond", async () => {
    const lose = () => {
      throw new ClientError('NETWORK_ERROR', 'Lost', 0)
    }
    await open()
    answers['POST declare'] = lose
    const looks = [lose]
    answers['GET adult-verification'] = () => looks.pop()?.() ?? new Promise(() => {})
    fireEvent.press(screen.getByRole('checkbox'))
    press('Confirm age')
    await pass(500)
    press('Try verification again')
    await pass(0)
    expect(screen.getByRole('button', { name: 'Confirm age' })).toBeEnabled()
  })

  test('after a declaration, returns to the episode only once the viewer has closed the page on top', async () => {
    let answer: (status: unknown) => void = () => {}
    answers['POST declare'] = () => new Promise(resolve => (answer = resolve))
    await open()
    fireEvent.press(screen.getByRole('checkbox'))
    press('Confirm age')
    act(() => router.push('/legal'))
    await pass(500)
    await act(async () => answer({ ...PROVEN, method: 'DECLARATION' }))
    await pass(500)
    expect(screen.getByText('Legal page')).toBeOnTheScreen()
    act(() => router.back())
    await pass(500)
    expect(screen.getByText('Watch page')).toBeOnTheScreen()
    expect(starts()).toBe(true)
  })
})

describe('age verification with a phone', () => {
  const page = () => screen.UNSAFE_getByType(PrivateWebView).props
  const says = (message: object) =>
    act(async () => page().onMessage(JSON.stringify({ merchantUid: ATTEMPT, ...message })))

  async function openCheck() {
    answers['GET adult-verification'] = () => ({ ...UNPROVEN, requiredMethod: 'PORTONE' })
    await open()
    press('Verify your age')
    press('Mobile phone verification')
    await pass(1000)
  }

  test("after a successful phone check in the carrier's app, returns to the episode once a countdown has ended", async () => {
    await openCheck()
    expect(page().mayLoad('tauthlink://check?id=1')).toBe(false)
    expect(openedUrls).toEqual(['tauthlink://check?id=1'])
    await says({ status: 'complete', impUid: 'imp_12345678' })
    await says({ status: 'incomplete' })
    await pass(1000)
    expect(posted()).toEqual(['start', 'complete'])
    expect(screen.getByText('Age verification complete')).toBeOnTheScreen()
    expect(screen.queryByText('Watch page')).toBeNull()
    await pass(3500)
    expect(screen.getByText('Watch page')).toBeOnTheScreen()
    expect(starts()).toBe(true)
  })

  test('requires no second phone check if only the response to the first was lost', async () => {
    await openCheck()
    const lost = () => {
      throw new ClientError('NETWORK_ERROR', 'Lost', 0)
    }
    answers['POST complete'] = lost
    answers['GET adult-verification'] = lost
    await says({ status: 'complete', impUid: 'imp_12345678' })
    await pass(1000)
    answers['GET adult-verification'] = () => PROVEN
    press('Try verification again')
    await pass(1000)
    expect(posted()).toEqual(['start', 'complete'])
    expect(screen.getByText('Watch page')).toBeOnTheScreen()
    expect(starts()).toBe(true)
  })

  test.each<[string, () => unknown]>([
    ['fails', () => says({ status: 'incomplete' })],
    ['is cancelled', () => fireEvent.press(screen.getByText('Cancel verification'))],
    ['cannot load its page', () => act(async () => page().onFail('https://carrier.example'))],
    [
      'returns to the app without a result',
      () =>
        act(async () =>
          page().onNavigate(`http://localhost:4400/verify-age/native-return?merchant_uid=${ATTEMPT}`),
        ),
    ],
  ])(
    'sends no result to the service and lets the viewer start again when the phone check %s',
    async (_, end) => {
      await openCheck()
      await end()
      await pass(1000)
      expect(posted()).toEqual(['start'])
      expect(screen.getByText('Family or company-owned phones cannot be verified.')).toBeOnTheScreen()
      press('Try verification again')
      await pass(0)
      expect(screen.getByText('Use your own Korean mobile phone')).toBeOnTheScreen()
    },
  )
})

const priced = (priceCoins?: number) => () => ({ title: 'One', access: { state: 'LOCKED', priceCoins } })

test.each([
  { says: 'for coins', answer: priced(120), returns: true },
  { says: 'for nothing', answer: priced(), returns: false },
  { says: 'whose price cannot be read', answer: () => Promise.reject(new Error('Away')), returns: true },
])(
  'after the age verification, the rental of an episode $says continues: $returns',
  async ({ answer, returns }) => {
    answers['POST playback'] = answer
    await open('?intent=rent')
    if (screen.queryByText('120 coins')) press('Verify your age')
    fireEvent.press(screen.getByRole('checkbox'))
    press('Confirm age')
    await pass(1000)
    expect(takeVerificationRentReturn('e1', VIEWER.id)).toBe(returns)
  },
)
