import { ClientError } from './http/ClientError'
import { sure } from './sure'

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
