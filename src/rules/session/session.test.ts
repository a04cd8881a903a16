import { accessRecovery } from './accessRecovery'
import { RequestScope, sessionRecoveryNeeded } from './RequestScope'
import { getSessionAnswer, getSessionData } from './sessionCheck'
import { validatePassword } from './validatePassword'

test('ignores responses to requests from before a sign-out, even if the same viewer signs in again', () => {
  const scope = new RequestScope()
  scope.switchViewer('mina')
  const asked = scope.capture()
  scope.switchViewer('mina')
  expect(scope.accepts(asked)).toBe(true)
  expect(sessionRecoveryNeeded({ code: 'SESSION_CHANGED' }, scope, asked)).toBe(true)

  scope.invalidate()
  scope.switchViewer('mina')
  expect(scope.accepts(asked)).toBe(false)
  expect(sessionRecoveryNeeded({ code: 'SESSION_CHANGED' }, scope, asked)).toBe(false)
})

test.each([
  [null, { result: 'signed-out' }],
  [undefined, { result: 'failed' }],
  [{ session: null }, { result: 'failed' }],
  [
    { session: { updatedAt: '2026-06-01T00:00:00Z' } },
    { result: 'signed-in', extendedAt: Date.UTC(2026, 5, 1) },
  ],
  [{ session: { updatedAt: null } }, { result: 'signed-in', extendedAt: null }],
  [{ session: { updatedAt: 'lately' } }, { result: 'signed-in', extendedAt: null }],
])('reads the session response %j as %j', async (payload, outcome) => {
  expect(getSessionData(payload)).toEqual(outcome)
})

test('an HTML page or a status of 500 counts as a failed check, not as signed out', async () => {
  expect(await getSessionAnswer(new Response('<html>'))).toEqual({ result: 'failed' })
  expect(await getSessionAnswer(new Response('null', { status: 500 }))).toEqual({ result: 'failed' })
  expect(await getSessionAnswer(new Response('null'))).toEqual({ result: 'signed-out' })
})

test('rejects a new password that is too short or differs from its confirmation', () => {
  expect(validatePassword('1234567', 'other')).toBe('Use 8–128 characters for your password.')
  expect(validatePassword('12345678', 'other')).toBe('Passwords do not match.')
  expect(validatePassword('x'.repeat(128), 'x'.repeat(128))).toBeNull()
})

test('without access to the test server, opens the access page, or shows a notice on a page where input would be lost', () => {
  const closed = { code: 'DEVELOPMENT_ACCESS_REQUIRED' }
  const place = { pathname: '/work/1', search: '?tab=posts' }
  const href = '/access?next=%2Fwork%2F1%3Ftab%3Dposts'
  expect(accessRecovery(closed, 'get', place)).toEqual({ action: 'redirect', href })
  expect(accessRecovery(closed, 'POST', place)).toEqual({ action: 'notice', href })
  expect(accessRecovery(closed, 'GET', place, path => path === '/work/1')).toEqual({ action: 'notice', href })
  expect(accessRecovery(closed, 'GET', { pathname: '/docs/api', search: '' })).toBeNull()
  expect(accessRecovery({ code: 'FORBIDDEN' }, 'GET', place)).toBeNull()
})
