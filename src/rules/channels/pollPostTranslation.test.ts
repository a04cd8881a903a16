import type { PublicChannelPost } from '@/contract/posts'
import { pollPostTranslation } from './pollPostTranslation'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const answer = (translationPending: boolean): PublicChannelPost => ({
  id: 'p',
  body: '',
  createdAt: '',
  translationPending,
})

function follow(answers: (boolean | null)[], demand: boolean | 'fails' | null) {
  const told: (boolean | 'failed')[] = []
  const read = jest.fn(async () => {
    const pending = answers.length > 1 ? answers.shift() : answers[0]
    if (pending == null) throw new Error('offline')
    return answer(pending)
  })
  const demands = jest.fn(async () => {
    if (demand === 'fails') throw new Error('offline')
    return { pending: demand === true }
  })
  const end = pollPostTranslation({
    requestTranslation: demand === null ? null : demands,
    read,
    onPost: (_, pending) => void told.push(pending),
    onFailed: () => void told.push('failed'),
  })
  return { told, read, demands, end }
}

test('loads a post every five seconds until it is translated, and requests the translation only once', async () => {
  const { told, demands } = follow([true, true, false], false)
  await jest.advanceTimersByTimeAsync(4999)
  expect(told).toEqual([true])
  await jest.advanceTimersByTimeAsync(60_000)
  expect(told).toEqual([true, true, false])
  expect(demands).toHaveBeenCalledTimes(1)
})

test.each([
  ['the translation has only begun', [false], true, [true, false]],
  ['the translation cannot be requested', [false], 'fails', [false]],
  ['the viewer wants the original', [true], null, [false]],
  ['the service becomes unreachable', [true, null], false, [true, 'failed']],
] as const)(
  'reports correctly whether the post will be loaded again when %s',
  async (_, answers, demand, told) => {
    const follower = follow([...answers], demand)
    await jest.advanceTimersByTimeAsync(60_000)
    expect(follower.told).toEqual(told)
  },
)

test('stops loading the post again after two minutes, or when the page is closed', async () => {
  const endless = follow([true], false)
  const left = follow([true], false)
  await jest.advanceTimersByTimeAsync(11_000)
  left.end()
  await jest.advanceTimersByTimeAsync(600_000)
  expect(endless.read).toHaveBeenCalledTimes(25)
  expect(endless.told.at(-1)).toBe(false)
  expect(left.read).toHaveBeenCalledTimes(3)
})
