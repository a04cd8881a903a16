import { createSessionKeepAlive, nextSessionCheck } from './createSessionKeepAlive'
import type { SessionCheck } from './sessionCheck'

const HOUR = 3_600_000
const NOW = Date.UTC(2026, 5, 1)

function keepAlive(
  stored: string | null | Error,
  outcome: SessionCheck | Promise<never> = { result: 'failed' },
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
  ['none', null, true],
  ['11 hours ahead', String(NOW + 11 * HOUR), false],
  ['13 hours ahead, which a wrong clock has written', String(NOW + 13 * HOUR), true],
  ['past', String(NOW - 1), true],
  ['no number', 'soon', true],
  ['unreadable', new Error('locked'), true],
])('with a stored time that is %s', async (_, stored, checks) => {
  const { touch, check } = keepAlive(stored)
  await Promise.all([touch(), touch()])
  expect(check).toHaveBeenCalledTimes(checks ? 1 : 0)
})

test('a session that ended is reported once the next check is planned', async () => {
  const { touch, onSignedOut, written } = keepAlive(null, { result: 'signed-out' })
  onSignedOut.mockImplementation(() => expect(written).toEqual([String(NOW + 12 * HOUR)]))
  await touch()
  expect(onSignedOut).toHaveBeenCalledTimes(1)
})

test('a check without an answer plans nothing, so that the next touch asks again', async () => {
  const { touch, check, written } = keepAlive(null, new Promise<never>(() => {}))
  await touch()
  await touch()
  expect(written).toEqual([])
  expect(check).toHaveBeenCalledTimes(2)
})

test.each([
  ['almost a day ago', NOW - 24 * HOUR + 60_000, NOW + 120_000],
  ['longer ago than a day', NOW - 25 * HOUR, NOW + 12 * HOUR],
  ['just now', NOW, NOW + 12 * HOUR],
  ['at no known time', null, NOW + 12 * HOUR],
])('a session extended %s is checked when it can be extended, within 12 hours', (_, extendedAt, next) => {
  expect(nextSessionCheck(NOW, extendedAt)).toBe(next)
})
