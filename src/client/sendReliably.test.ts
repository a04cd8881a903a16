import { ClientError } from './http/ClientError'
import { CALL_TIMEOUT_MS } from './http/startTimeout'
import { sendReliably, type IfLost } from './sendReliably'

const failure = (status: number, code = 'FAILED') => new ClientError(code, 'No.', status)
const lost = failure(0)

/** Each test writes something else. */
let writes = 0
beforeEach(() => void (writes += 1))

/** A write whose calls end as told, one after another. */
function send(ifLost: IfLost<string>, ...ends: (string | ClientError)[]) {
  const calls = jest.fn(async () => {
    const end = ends.shift() ?? lost
    if (typeof end === 'string') return end
    throw end
  })
  const outcome = sendReliably({ name: `write ${writes}`, send: calls, ifLost }).catch(
    (reason: unknown) => reason,
  )
  return outcome.then(result => [result, calls.mock.calls.length])
}

test('what is as good done twice is sent once more, and then by the next press', async () => {
  expect(await send('sendAgain', lost, 'done')).toEqual(['done', 2])
  expect(await send('sendAgain', lost, lost)).toEqual([lost, 2])
  expect(await send('fail', lost)).toEqual([lost, 1])
})

test.each([
  ['no answer came', lost],
  ['the service failed on the way', failure(503)],
  ['what came is none of its answers', failure(200, 'INVALID_RESPONSE')],
])('where %s, a look tells whether it was done', async (_, reason) => {
  expect(await send(async () => 'held', reason)).toEqual(['held', 1])
  expect(await send(async () => null, reason)).toEqual([reason, 1])
})

test('a refusal is one, unless this very call went unanswered before', async () => {
  const gone = failure(404)
  const look = jest.fn(async () => 'held')
  expect(await send(look, gone)).toEqual([gone, 1])
  expect(look).not.toHaveBeenCalled()

  const lostLook = () => Promise.reject(lost)
  expect(await send(lostLook, lost)).toEqual([lost, 1])
  expect(await send(look, failure(403))).toEqual([failure(403), 1])
  expect(await send(look, gone)).toEqual(['held', 1])
  expect(await send(look, gone)).toEqual([gone, 1])
})

test('on a dead line the whole attempt takes little longer than one call', async () => {
  jest.useFakeTimers()
  const timedOut = failure(0, 'REQUEST_TIMEOUT')
  const dead = () => new Promise<never>((_, reject) => setTimeout(() => reject(timedOut), CALL_TIMEOUT_MS))
  for (const ifLost of ['sendAgain', dead] as const) {
    const began = Date.now()
    const told = sendReliably({ name: 'dead', send: dead, ifLost }).catch(reason => [
      reason,
      Date.now() - began,
    ])
    await jest.runAllTimersAsync()
    expect(await told).toEqual([timedOut, 40_000])
  }
  jest.useRealTimers()
})
