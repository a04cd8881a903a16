import { createAppRewardState, type AppRewardSource } from './createAppRewardState'

const OPEN = {
  coins: 70,
  claimed: false,
  eligible: true,
  grantedAt: null,
  expiresAt: null,
  remainingCoins: 0,
} as const
const GRANTED = { ...OPEN, claimed: true, eligible: false, grantedAt: '2026-05-08T00:00:00.000Z' } as const
const CLAIM = { claimed: true, coins: 70, balance: 70, rewardBalance: 70, status: GRANTED } as const

function setUp(source: Partial<AppRewardSource> = {}) {
  const calls: string[] = []
  const answers: AppRewardSource = { status: async () => OPEN, claim: async () => CLAIM, ...source }
  const machine = createAppRewardState({
    status(viewer) {
      calls.push(`status ${viewer}`)
      return answers.status(viewer)
    },
    claim(viewer) {
      calls.push(`claim ${viewer}`)
      return answers.claim(viewer)
    },
    onEligible: source.onEligible,
    onGranted: source.onGranted,
  })
  const phases: string[] = []
  machine.subscribe(({ phase }) => phases.push(phase))
  machine.setViewer('v1')
  return { machine, calls, phases }
}

test('reports newly granted coins once, and not again after a change of viewer', async () => {
  const { machine, phases } = setUp({
    onGranted: async () => {
      throw new Error('not our problem')
    },
  })
  await machine.run()
  expect(phases).toEqual(['idle', 'checking', 'claiming', 'granted'])
  expect(machine.hasPendingNotice()).toBe(true)
  expect([machine.consumeFreshGrant(), machine.consumeFreshGrant()]).toEqual([true, false])

  machine.setViewer('v2')
  machine.setViewer('v1')
  expect(machine.hasPendingNotice()).toBe(false)
  await machine.run()
  expect(machine.get().phase).toBe('granted')
  expect(machine.hasFreshGrant()).toBe(false)
})

test('claims the coins only after the app has stored that a claim has begun', async () => {
  let written = () => {}
  const { machine, calls } = setUp({ onEligible: () => new Promise(resolve => (written = resolve)) })
  const run = machine.run()
  await new Promise(setImmediate)
  expect(calls).toEqual(['status v1'])
  written()
  await run
  expect(calls).toEqual(['status v1', 'claim v1'])
})

test('if a claim is requested during a refresh, the refresh continues and the coins are not claimed', async () => {
  const { machine, calls } = setUp()
  const refresh = machine.refresh()
  expect(machine.run()).toBe(refresh)
  await refresh
  expect(machine.get()).toEqual({ viewerId: 'v1', phase: 'idle', status: OPEN })
  expect(calls).toEqual(['status v1'])
})

test("drops the response to an earlier viewer's claim", async () => {
  let answer: (claim: typeof CLAIM) => void = () => {}
  const { machine, calls } = setUp({ claim: () => new Promise(resolve => (answer = resolve)) })
  const run = machine.run()
  await new Promise(setImmediate)
  machine.setViewer('v2')
  answer(CLAIM)
  await run
  expect(machine.get()).toEqual({ viewerId: 'v2', phase: 'idle', status: null })
  expect(machine.hasFreshGrant()).toBe(false)
  void machine.run()
  expect(calls).toEqual(['status v1', 'claim v1', 'status v2'])
})

test.each([
  ['APP_LOGIN_REWARD_NATIVE_SESSION_REQUIRED', 'relogin'],
  ['INTERNAL_ERROR', 'error'],
])(
  'after the error %s, the phase is "%s", and a reward that was already granted is kept',
  async (code, phase) => {
    let status: typeof OPEN | typeof GRANTED = OPEN
    let fails = false
    const fail = async () => {
      throw Object.assign(new Error('refused'), { code })
    }
    const { machine } = setUp({ status: () => (fails ? fail() : Promise.resolve(status)), claim: fail })
    await machine.run()
    expect(machine.get()).toEqual({ viewerId: 'v1', phase, status: null })
    expect(machine.hasPendingNotice()).toBe(true)

    status = GRANTED
    await machine.run()
    fails = true
    await machine.refresh()
    expect(machine.get()).toEqual({ viewerId: 'v1', phase, status: GRANTED })
  },
)
