import { ClientError } from './http/ClientError'
import { createRetryQueue } from './retryQueue'

const lost = new ClientError('NETWORK_ERROR', 'Lost.', 0)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function openRetryQueue() {
  const retryQueue = createRetryQueue()
  const answers = { a: lost as ClientError | null, b: lost as ClientError | null }
  const asked: string[] = []
  const ask = (name: keyof typeof answers) => async () => {
    asked.push(name)
    if (answers[name]) throw answers[name]
  }
  retryQueue.resume()
  return { retryQueue, answers, asked, ask }
}

test('retries become less frequent while the service is down, and start at once when the viewer returns to the app', async () => {
  const { retryQueue, answers, asked, ask } = openRetryQueue()
  retryQueue.add('a', ask('a'))
  retryQueue.add('b', ask('b'))
  await jest.advanceTimersByTimeAsync(600_000)
  expect(asked.length).toBeLessThan(14)

  Object.assign(answers, { a: null, b: null })
  asked.length = 0
  retryQueue.resume()
  await jest.advanceTimersByTimeAsync(600_000)
  expect(asked.sort()).toEqual(['a', 'b'])
})

test('a task without a response does not delay the others, and is not retried after the service refuses it', async () => {
  const { retryQueue, answers, asked, ask } = openRetryQueue()
  answers.b = null
  retryQueue.add('a', ask('a'))
  retryQueue.add('b', ask('b'))
  await jest.advanceTimersByTimeAsync(10_000)
  expect(asked).toEqual(['a', 'b', 'a'])
  answers.a = new ClientError('GONE', 'Gone.', 404)
  await jest.advanceTimersByTimeAsync(600_000)
  expect(asked).toEqual(['a', 'b', 'a', 'a'])
})

test('nothing is retried while the queue is paused', async () => {
  const { retryQueue, asked, ask } = openRetryQueue()
  retryQueue.pause()
  retryQueue.add('a', ask('a'))
  await jest.advanceTimersByTimeAsync(60_000)
  expect(asked).toEqual([])
  retryQueue.resume()
  expect(asked).toEqual(['a'])
})
