import { createActor } from 'xstate'
import { homePromptsMachine, homePromptView, type HomePromptFacts } from './homePromptsMachine'

const QUIET: HomePromptFacts = {
  viewerId: 'v',
  day: '2026-05-08',
  nextDayAt: undefined,
  claimedToday: false,
  rewardBusy: false,
  pendingNotice: false,
  pendingFreshGrant: false,
  pushOpen: false,
  noticeOpen: false,
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function open(facts: HomePromptFacts) {
  let stored: string | null = null
  const ports = {
    readShown: async () => stored,
    remember: (keys: readonly string[]) => void (stored = keys.join('\n')),
    consumeFreshGrant: jest.fn(),
  }
  const actor = createActor(homePromptsMachine, { input: { ports, facts } }).start()
  actor.send({ type: 'FOCUS' })
  const view = () => {
    const { rewardVisible, attendanceOpen } = homePromptView(actor.getSnapshot())
    return rewardVisible ? 'reward' : attendanceOpen ? 'attendance' : 'nothing'
  }
  const learn = (change: Partial<HomePromptFacts>) =>
    actor.send({ type: 'FACTS', facts: { ...facts, ...change } })
  return { actor, view, learn, ports, pass: (ms: number) => jest.advanceTimersByTimeAsync(ms) }
}

test('after showing the reward, invites the viewer to check in only on the next visit, and only once a day', async () => {
  const { actor, view, learn, ports, pass } = open({ ...QUIET, pendingNotice: true, pendingFreshGrant: true })
  expect(view()).toBe('reward')
  expect(ports.consumeFreshGrant).toHaveBeenCalledTimes(1)
  actor.send({ type: 'REWARD_SHOWN' })
  const told = { pendingNotice: false, pendingFreshGrant: false }
  learn(told)
  await pass(10_000)
  expect(view()).toBe('nothing')

  const comeBack = async () => {
    actor.send({ type: 'BLUR' })
    actor.send({ type: 'FOCUS' })
    expect(view()).toBe('nothing')
    await pass(1500)
  }
  await comeBack()
  expect(view()).toBe('attendance')
  actor.send({ type: 'ATTENDANCE_SHOWN' })
  learn({ ...told, claimedToday: true })
  expect(view()).toBe('attendance')
  learn(told)
  actor.send({ type: 'CLOSE_ATTENDANCE' })
  await comeBack()
  expect(view()).toBe('nothing')
})

test.each(['before', 'after'])(
  'an invitation to check in that was open overnight does not open again if it is closed %s the new day has loaded',
  async order => {
    jest.setSystemTime(new Date('2026-05-08T20:00:00Z'))
    const { actor, view, learn, pass } = open({ ...QUIET, nextDayAt: '2026-05-09T00:00:00Z' })
    await pass(1500)
    expect(view()).toBe('attendance')
    actor.send({ type: 'ATTENDANCE_SHOWN' })
    await pass(12 * 3_600_000)
    const loadDay = () => learn({ day: '2026-05-09', nextDayAt: '2026-05-10T00:00:00Z' })
    if (order === 'after') loadDay()
    actor.send({ type: 'CLOSE_ATTENDANCE' })
    if (order === 'before') loadDay()
    await pass(1500)
    expect(view()).toBe('nothing')
  },
)

test('an open question about notifications delays the reward, but not the invitation to check in', async () => {
  const reward = open({ ...QUIET, pendingNotice: true })
  reward.learn({ pendingNotice: true, pushOpen: true })
  expect(reward.view()).toBe('nothing')
  reward.learn({ pendingNotice: true })
  expect(reward.view()).toBe('reward')

  const invitation = open(QUIET)
  await invitation.pass(1000)
  invitation.learn({ pushOpen: true })
  await invitation.pass(500)
  expect(invitation.view()).toBe('attendance')
  invitation.learn({ viewerId: 'w' })
  expect(invitation.view()).toBe('nothing')
})

test('opens a sheet at most four times if it never reports that it is shown', async () => {
  const { view, pass } = open({ ...QUIET, pendingNotice: true })
  const seen: string[] = []
  for (let tries = 0; tries < 4; tries++) {
    seen.push(view())
    await pass(3000)
    seen.push(view())
    await pass(1500)
  }
  const again = ['reward', 'nothing']
  expect(seen).toEqual([...again, ...again, ...again, 'reward', 'reward'])
})
