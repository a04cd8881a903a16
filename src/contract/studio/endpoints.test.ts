/*
 * Guards the studio's public and internal operation lists in two ways. It compares totals per
 * method, transport, audience and option with fixed numbers, so an operation added or dropped by
 * accident shows up. It then runs sample values through the schemas of single operations to pin
 * down their edge cases.
 */
import type { EndpointDefinition } from '../endpoint'
import { studioEndpoints } from './endpoints'
import { studioInternalEndpoints } from './internalEndpoints'

/**
 * Gives each operation one text per trait, then counts equal texts.
 */
function counts(endpoints: readonly EndpointDefinition[]) {
  const texts = endpoints.flatMap(({ method, transport, audience, idempotency, multipart }) => [
    method,
    transport,
    audience,
    ...(idempotency ? ['idempotent'] : []),
    ...(multipart ? ['multipart'] : []),
  ])
  // A trait that no operation has gets no key at all, not a zero.
  return Object.fromEntries(
    [...new Set(texts)].map(text => [text, texts.filter(other => other === text).length]),
  )
}

test('the studio has the expected number of operations for each HTTP method and kind', () => {
  // Each group adds up to the same 107 operations: 36 + 57 + 6 + 4 + 4 by method, 102 + 3 + 2 by
  // transport and 104 + 3 by audience. A new operation therefore changes at least three numbers.
  expect(counts(studioEndpoints)).toEqual({
    GET: 36,
    POST: 57,
    PUT: 6,
    PATCH: 4,
    DELETE: 4,
    json: 102,
    auth: 3,
    bytes: 2,
    public: 104,
    admin: 3,
    idempotent: 8,
    multipart: 1,
  })
  expect(counts(studioInternalEndpoints)).toEqual({
    GET: 5,
    POST: 15,
    json: 18,
    bytes: 2,
    infrastructure: 20,
    multipart: 1,
  })
})

const ID = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
/**
 * The token has 32 characters, the shortest length tested as valid. Below, `slice(0, -1)` leaves
 * 31 and `slice(1)` breaks the word Bearer, and both must fail.
 */
const TOKEN = `Bearer ${'~'.repeat(32)}`
const worker = { authorization: TOKEN, 'x-vorda-studio-environment': 'test' }

test.each([
  ['studioImageJobs', 'query', { projectId: ID }, false],
  ['studioImageJobs', 'query', { projectId: ID, sceneId: ID }, true],
  ['studioGoogleCallback', 'query', { code: 'c', session_state: 's' }, true],
  ['studioAssetFile', 'query', { download: '1', v: '2' }, false],
  ['studioVerifyEmailLink', 'query', { token: 'a/b' }, false],
  ['studioLogin', 'request', { email: 'a@b.co', password: 'x' }, true],
  ['studioLogin', 'request', { email: ' a@b.co', password: 'x' }, false],
  ['studioSignUp', 'request', { name: 'A', email: ' a@b.co ', password: '12345678' }, true],
  ['studioSignUp', 'request', { name: 'A', email: 'a@b.co', password: '1234567' }, false],
  ['studioSignUp', 'request', { name: 'A', email: 'a@b.co', password: '12345678', locale: 'ru' }, false],
  ['studioWorkerClaim', 'response', null, true],
  ['studioWorkerClaim', 'headers', { ...worker, accept: '*/*' }, true],
  ['studioWorkerClaim', 'headers', { ...worker, authorization: TOKEN.slice(1) }, false],
  ['studioWorkerClaim', 'headers', { ...worker, authorization: TOKEN.slice(0, -1) }, false],
  ['studioWorkerMediaPolicy', 'headers', worker, false],
  ['studioWorkerMediaPolicy', 'headers', { ...worker, 'x-studio-lease': 'lease' }, false],
  ['studioWorkerAssetFile', 'headers', { ...worker, 'x-studio-lease': 'lease' }, true],
] as const)('the operation %s accepts the %s %j: %s', (id, part, value, accepted) => {
  const endpoint = [...studioEndpoints, ...studioInternalEndpoints].find(
    ({ operationId }) => operationId === id,
  )
  // A misspelt operation or a missing schema gives undefined, which fails even where false is
  // expected.
  expect(endpoint?.[part]?.safeParse(value).success).toBe(accepted)
})
