import { createSessionKeepAlive, nextSessionCheck } from './createSessionKeepAlive'
import type { SessionCheckResult } from './sessionCheck'

const HOUR = 3_600_000
const NOW = Date.UTC(2026, 5, 1)

function keepAlive(
  stored: string | null | Error,
  outcome: SessionCheckResult | Promise<never> = { result: 'failed' },
) {
  const written: string[] = []
  const check = jest.fn(async () => outcome)
  const onSignedOut = jest.fn()
  const { touch } = createSessionKeepAlive({
    store: {
      read: () => {
        if (stored instanceof Error) throw stored
        return stored
      },
      write: text => void written.push(text),
    },
    check,
    onSignedOut,
    now: () => NOW,
    timeoutMs: 5,
  })
  return { touch, check, onSignedOut, written }
}

test.each([
  ['checks the session when no time is stored', null, true],
  ['does not check the session 11 hours before the stored time', String(NOW + 11 * HOUR), false],
  [
    'checks the session when the stored time is 13 hours ahead, because the clock was wrong',
    String(NOW + 13 * HOUR),
    true,
  ],
  ['checks the session when the stored time has passed', String(NOW - 1), true],
  ['checks the session when the stored time is not a number', 'soon', true],
  ['checks the session when the stored time cannot be read', new Error('locked'), true],
])('%s', async (_, stored, checks) => {
  const { touch, check } = keepAlive(stored)
  await Promise.all([touch(), touch()])
  expect(check).toHaveBeenCalledTimes(checks ? 1 : 0)
})

test('stores the time of the next check before reporting that the session has ended', async () => {
  const { touch, onSignedOut, written } = keepAlive(null, { result: 'signed-out' })
  onSignedOut.mockImplementation(() => expect(written).toEqual([String(NOW + 12 * HOUR)]))
  await touch()
  expect(onSignedOut).toHaveBeenCalledTimes(1)
})

test('checks the session again at the next opportunity when a check has timed out', async () => {
  const { touch, check, written } = keepAlive(null, new Promise<never>(() => {}))
  await touch()
  await touch()
  expect(written).toEqual([])
  expect(check).toHaveBeenCalledTimes(2)
})

test.each([
  ['checks a session as soon as it can be extended again', NOW - 24 * HOUR + 60_000, NOW + 120_000],
  [
    'checks after 12 hours when the session could have been extended already',
    NOW - 25 * HOUR,
    NOW + 12 * HOUR,
  ],
  ['checks after 12 hours when the session has just been extended', NOW, NOW + 12 * HOUR],
  ['checks after 12 hours when the last extension is unknown', null, NOW + 12 * HOUR],
])('%s', (_, extendedAt, next) => {
  expect(nextSessionCheck(NOW, extendedAt)).toBe(next)
})
