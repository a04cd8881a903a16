import { ClientError } from './http/ClientError'
import { CALL_TIMEOUT_MS } from './http/startLimit'
import { onDoubt } from './signals'
import { asWished, doneAtLast, sure } from './sure'

const failure = (status: number, code = 'FAILED') => new ClientError(code, 'No.', status)

test.each([
  ['no answer came', failure(0)],
  ['the service failed on the way', failure(503)],
  ['the consent can not be read', failure(200, 'INVALID_RESPONSE')],
  ['it was gone already', failure(404)],
])('where %s, a write that was done has not failed', async (_name, reason) => {
  const send = () => Promise.reject(reason)
  const doubt = jest.fn()
  const stop = onDoubt(doubt)
  expect(await sure(send, async () => 'held')).toBe('held')
  await expect(sure(send, async () => null)).rejects.toBe(reason)
  expect(doubt).not.toHaveBeenCalled()
  await expect(sure(send, () => Promise.reject(failure(500)))).rejects.toBe(reason)
  expect(doubt).toHaveBeenCalledTimes(1)
  stop()
})

test('a refusal stands without another look', async () => {
  const look = jest.fn()
  await expect(sure(() => Promise.reject(failure(403)), look)).rejects.toThrow('No.')
  expect(look).not.toHaveBeenCalled()
})

test('the look may be lost once as well, and what may be done twice is sent again', async () => {
  const lost = failure(0)
  const once = <Value>(value: Value) =>
    jest.fn<Promise<Value>, []>(async () => value).mockRejectedValueOnce(lost)
  expect(await sure(() => Promise.reject(lost), once('held'))).toBe('held')
  expect(await sure(once('answer'), 'sendAgain')).toBe('answer')
  await expect(sure(once('answer'), 'nobodyWaits')).rejects.toBe(lost)
})

test('on a dead line the whole attempt takes little longer than one call', async () => {
  jest.useFakeTimers()
  const timedOut = failure(0, 'REQUEST_TIMEOUT')
  const dead = () => new Promise<never>((_, reject) => setTimeout(() => reject(timedOut), CALL_TIMEOUT_MS))
  for (const ifLost of ['sendAgain', dead] as const) {
    const began = Date.now()
    const told = sure(dead, ifLost).catch(reason => [reason, Date.now() - began])
    await jest.runAllTimersAsync()
    expect(await told).toEqual([timedOut, 40_000])
  }
  jest.useRealTimers()
})

test('what was gone already and takes too long to look up turns out to be done as well', async () => {
  jest.useFakeTimers()
  const gone = failure(404)
  const look = jest.fn<Promise<string>, []>(() => new Promise(() => {}))
  const told = sure(() => Promise.reject(gone), look).catch((reason: unknown) => reason)
  await jest.runAllTimersAsync()
  expect(await told).toBe(gone)
  look.mockResolvedValue('held')
  const isDone = doneAtLast(gone, () => true)
  await jest.runAllTimersAsync()
  expect(await isDone).toBe(true)
  jest.useRealTimers()
})

test('a saved form is found again without the spaces around its texts', async () => {
  const held = { name: 'Mina', tags: ['noir', 'sea'] }
  expect(await asWished(Promise.resolve(held), { name: ' Mina ', tags: ['noir ', 'sea'] })).toBe(held)
  expect(await asWished(Promise.resolve(held), { tags: ['Noir', 'sea'] })).toBeNull()
})
