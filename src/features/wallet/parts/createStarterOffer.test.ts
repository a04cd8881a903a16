import { ClientError } from '@/client/http/ClientError'
import type { StarterOffer } from '@/contract/starterOffer'
import { createStarterOffer } from './createStarterOffer'

const offer = (bonusPercent: 50 | 100): StarterOffer => ({
  state: 'UNSTARTED',
  bonusPercent,
  startedAt: null,
  endsAt: null,
  packs: [],
  recommendedCode: '',
  serverNow: new Date().toISOString(),
})

const runningOffer = (): StarterOffer => ({
  ...offer(50),
  state: 'ACTIVE',
  endsAt: new Date(Date.now() + 60_000).toISOString(),
})

test('when refreshes of the starter offer overlap, all of them return the newest offer', async () => {
  const answers: ((answer: StarterOffer) => void)[] = []
  const source = createStarterOffer({ read: () => new Promise(answer => answers.push(answer)), start: null })
  const asked = source.refresh()
  const askedAgain = source.refresh()
  answers[0]?.(offer(50))
  answers[1]?.(offer(100))
  expect(await asked).toMatchObject({ bonusPercent: 100 })
  expect(await askedAgain).toMatchObject({ bonusPercent: 100 })

  const left = source.refresh()
  source.close()
  answers[2]?.(offer(50))
  expect(await left).toBeNull()
})

test('after failing to start and to load the offer, reports why, as the page retries only requests without a response', async () => {
  const lost = new ClientError('NETWORK_ERROR', '', 0)
  const fail = () => Promise.reject(lost)
  const source = createStarterOffer({ read: fail, start: fail, wait: async () => {} })
  expect(await source.retry()).toBeNull()
  expect(source.get().error).toBe(lost)
})

test('a running starter offer is open while it is loaded again after a failure', async () => {
  const read = jest.fn(async () => runningOffer())
  const source = createStarterOffer({ read, start: null })
  await source.refresh()
  read.mockRejectedValueOnce(new ClientError('NETWORK_ERROR', '', 0))
  await source.refresh()
  expect(source.get().open).toBe(false)
  const reloading = source.refresh()
  expect(source.get()).toMatchObject({ open: true, loading: true })
  await reloading
  source.close()
})

test('the starter offer closes when its time is over', async () => {
  jest.useFakeTimers()
  const running = runningOffer()
  const source = createStarterOffer({ read: async () => running, start: null })
  await source.refresh()
  expect(source.get().open).toBe(true)
  jest.advanceTimersByTime(61_000)
  expect(source.get().open).toBe(false)
  source.close()
  jest.useRealTimers()
})
