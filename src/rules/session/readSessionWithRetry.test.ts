import { readSessionWithRetry, sessionReadSignedOut } from './readSessionWithRetry'

const failure = (status: number, code: string) => Object.assign(new Error(), { status, code })
const down = failure(503, 'REQUEST_FAILED')
const offline = failure(0, 'NETWORK_ERROR')

/** `read` throws these errors one after another, then succeeds. */
function reading(...errors: Error[]) {
  const waits: number[] = []
  const read = jest.fn(async () => {
    const error = errors.shift()
    if (error) throw error
    return 'Mina'
  })
  const wait = async (ms: number) => waits.push(ms)
  return { read, waits, options: { wait, random: () => 0.25 } }
}

test('reads the session again after a server error and after a network error', async () => {
  const { read, waits, options } = reading(down, offline)
  expect(await readSessionWithRetry(read, options)).toBe('Mina')
  expect(waits).toEqual([750, 2250])
})

test('gives up after the third failed read of the session', async () => {
  const last = failure(500, 'REQUEST_FAILED')
  const { read, options } = reading(down, offline, last)
  await expect(readSessionWithRetry(read, options)).rejects.toBe(last)
})

test.each([failure(401, 'AUTH_REQUIRED'), failure(0, 'REQUEST_TIMEOUT'), failure(0, 'REQUEST_ABORTED')])(
  'does not retry after $code',
  async error => {
    const { read, options } = reading(error)
    await expect(readSessionWithRetry(read, options)).rejects.toBe(error)
    expect(read).toHaveBeenCalledTimes(1)
  },
)

test('does not retry when the session is no longer needed', async () => {
  const { read, options } = reading(down)
  const wanted = jest.fn().mockReturnValueOnce(true).mockReturnValue(false)
  await expect(readSessionWithRetry(read, { ...options, wanted })).rejects.toBe(down)
  expect(read).toHaveBeenCalledTimes(1)
})

test.each([
  [failure(401, 'AUTH_REQUIRED'), true],
  [failure(409, 'SESSION_CHANGED'), true],
  [failure(403, 'INVALID_RESPONSE'), false],
  [failure(401, 'REQUEST_FAILED'), false],
  [offline, false],
])('the error %j means that the viewer is signed out: %s', (error, signedOut) => {
  expect(sessionReadSignedOut(error)).toBe(signedOut)
})
