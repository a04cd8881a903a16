import { createAttributionHandoff } from './createAttributionHandoff'
import { createMmpDeeplinkDispatcher } from './createMmpDeeplinkDispatcher'
import { isLiveNativeRuntime } from './isLiveNativeRuntime'

const token = (n: number) => String(n).padStart(22, 't')

function setUp(fails = 0) {
  const handoff = createAttributionHandoff()
  const sent: string[] = []
  const submit = async (value: string, viewer: string) => {
    sent.push(`${value.replace(/^t+/, '')} ${viewer}`)
    if (sent.length <= fails) throw new Error('offline')
  }
  const redeem = (viewer: string | null, allowed = true) =>
    handoff.redeem({ viewer, allowed, platform: 'android', submit })
  return { handoff, sent, redeem }
}

test("a link's token that arrives before the sign-in is sent once, for the viewer who signs in", async () => {
  const { handoff, sent, redeem } = setUp()
  handoff.receive(token(1))
  await redeem(null)
  await redeem('v1', false)
  handoff.setViewer('v1')
  await Promise.all([redeem('v1'), redeem('v1')])
  handoff.receive(token(1))
  await redeem('v1')
  expect(sent).toEqual(['1 v1'])
})

test('sends a token at most twice when the requests fail', async () => {
  const { handoff, sent, redeem } = setUp(5)
  handoff.receive(token(1))
  for (let n = 0; n < 4; n++) await redeem('v1')
  expect(sent).toEqual(['1 v1', '1 v1'])
})

test('drops a token when its viewer signs out, and accepts at most 32 tokens', async () => {
  const { handoff, sent, redeem } = setUp()
  handoff.setViewer('v1')
  handoff.receive(token(1))
  handoff.setViewer(null)
  handoff.setViewer('v1')
  await redeem('v1')
  expect(sent).toEqual([])
  for (let n = 2; n <= 33; n++) handoff.receive(token(n))
  await redeem('v1')
  expect(sent).toEqual(['32 v1'])
})

test('opens a link once when it arrives twice within 2 seconds, unless the first attempt opened nothing', () => {
  let now = 10_000
  let current = '/work/a'
  const opened: string[] = []
  const dispatch = createMmpDeeplinkDispatcher({
    now: () => now,
    navigate: (path, mode) => {
      if (mode === 'push' && path === current) return false
      current = path
      opened.push(path)
    },
  })
  dispatch('/work/a', 'push')
  dispatch('/work/b', 'replace')
  dispatch('/work/a', 'push')
  dispatch('/work/b', 'push')
  expect(opened).toEqual(['/work/b', '/work/a'])
  now += 1999
  dispatch('/work/b', 'push')
  expect(opened).toHaveLength(2)
  now += 1
  dispatch('/work/b', 'push')
  expect(opened).toHaveLength(3)
  now -= 3_600_000
  dispatch('/work/b', 'replace')
  expect(opened).toHaveLength(4)
})

test('the measurement SDK needs version 1.0.3 of the native app or a later one', () => {
  expect(['1.0.3', '1.0.10', '1.1.0', '2.0.0'].map(isLiveNativeRuntime)).toEqual([true, true, true, true])
  expect(['1.0.2', '0.9.9', '1.0', '1.0.3-beta', null].some(isLiveNativeRuntime)).toBe(false)
})
