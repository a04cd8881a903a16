/*
 * Checks which requests a staff view lets through.
 */
import { staffViewAllowsRequest } from './staffView'

// Writes must match an allowlist entry exactly, so a trailing slash fails. Methods are
// case-sensitive.
test.each([
  ['GET', 'beta/channels/1', true],
  ['HEAD', 'beta/channels/1', true],
  ['PUT', 'me/staff-view', true],
  ['DELETE', 'me/staff-view', true],
  ['POST', 'me/staff-view', false],
  ['PUT', 'me/staff-view/', false],
  ['PUT', 'beta/channels/1', false],
  ['get', 'beta/channels/1', false],
])('a staff view allows the request %s %s: %s', (method, path, allowed) => {
  expect(staffViewAllowsRequest(method, path)).toBe(allowed)
})
