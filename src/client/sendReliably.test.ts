import { ClientError } from './http/ClientError'
import { CALL_TIMEOUT_MS } from './http/startTimeout'
import { sendReliably, type LostResponseHandling } from './sendReliably'

const failure = (status: number, code = 'FAILED') => new ClientError(code, 'No.', status)
const lost = failure(0)

/** Gives each test's write a new name, because `sendReliably` remembers the names of lost writes. */
let writes = 0
beforeEach(() => void (writes += 1))

/** Sends a write whose attempts end as listed in `ends`. Returns the outcome and the number of attempts. */
function send(ifLost: LostResponseHandling<string>, ...ends: (string | ClientError)[]) {
  const calls = jest.fn(async () => {
    const end = ends.shift() ?? lost
    if (typeof end === 'string') return end
    throw end
  })
  const outcome = sendReliably({ key: `write ${writes}`, send: calls, ifLost }).catch(
    (reason: unknown) => reason,
  )
  return outcome.then(result => [result, calls.mock.calls.length])
}

test('"sendAgain" sends a write a second time when the response is lost, "fail" does not', async () => {
  expect(await send('sendAgain', lost, 'done')).toEqual(['done', 2])
  expect(await send('sendAgain', lost, lost)).toEqual([lost, 2])
  expect(await send('fail', lost)).toEqual([lost, 1])
})

test.each([
  ['no response', lost],
  ['a server error', failure(503)],
  ['a response that is not from the service', failure(200, 'INVALID_RESPONSE')],
])('after %s, the `ifLost` function checks whether the write was carried out', async (_, reason) => {
  expect(await send(async () => 'held', reason)).toEqual(['held', 1])
  expect(await send(async () => null, reason)).toEqual([reason, 1])
})

test('when a write is refused, `ifLost` is called only if an earlier attempt got no response', async () => {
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

test('without a connection, a write and its second attempt fail after 40 seconds in total', async () => {
  jest.useFakeTimers()
  const timedOut = failure(0, 'REQUEST_TIMEOUT')
  const dead = () => new Promise<never>((_, reject) => setTimeout(() => reject(timedOut), CALL_TIMEOUT_MS))
  for (const ifLost of ['sendAgain', dead] as const) {
    const began = Date.now()
    const told = sendReliably({ key: 'dead', send: dead, ifLost }).catch(reason => [
      reason,
      Date.now() - began,
    ])
    await jest.runAllTimersAsync()
    expect(await told).toEqual([timedOut, 40_000])
  }
  jest.useRealTimers()
})
