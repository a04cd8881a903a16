import { ClientError } from './http/ClientError'
import { asWished, sure } from './sure'

const failure = (status: number, code = 'FAILED') => new ClientError(code, 'No.', status)

test.each([
  ['no answer came', failure(0)],
  ['the service failed on the way', failure(503)],
  ['the consent can not be read', failure(200, 'INVALID_RESPONSE')],
  ['it was gone already', failure(404)],
])('where %s, a write that was done has not failed', async (_name, reason) => {
  const send = () => Promise.reject(reason)
  expect(await sure(send, async () => 'held')).toBe('held')
  await expect(sure(send, async () => null)).rejects.toBe(reason)
  await expect(sure(send, () => Promise.reject(failure(500)))).rejects.toBe(reason)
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

test('a saved form is found again without the spaces around its texts', async () => {
  const held = { name: 'Mina', tags: ['noir', 'sea'] }
  expect(await asWished(Promise.resolve(held), { name: ' Mina ', tags: ['noir ', 'sea'] })).toBe(held)
  expect(await asWished(Promise.resolve(held), { tags: ['Noir', 'sea'] })).toBeNull()
})
