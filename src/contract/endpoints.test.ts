import {
  cancellationProfileHeaders,
  commerceProfileHeaders,
  simulationProfileHeaders,
} from './commerceInputs'
import { defineEndpoint, matchEndpoint, type EndpointDefinition } from './endpoint'
import { endpoints, findInitialEndpoint, initialEndpoints, vordaEndpoints } from './endpoints'
import { findEndpoint } from './findEndpoint'
import { empty, querySchemas } from './queries'

const idsWhere = (fits: (endpoint: EndpointDefinition) => boolean) =>
  vordaEndpoints.filter(fits).map(endpoint => endpoint.operationId)

test('each operation accepts the right commerce profile headers and uses its own query schema', () => {
  expect(idsWhere(({ headers }) => headers === commerceProfileHeaders)).toEqual([
    'wallet',
    'starterOffer',
    'startStarterOffer',
    'attendance',
    'claimAttendance',
    'purchases',
    'purchase',
    'purchaseOrder',
    'coinOffers',
    'saveCoinOffer',
    'studioCoinOffers',
    'saveAccessProduct',
    'coinPacks',
    'createTopUp',
    'topUps',
    'topUp',
    'confirmTopUpTest',
    'thanksPolicy',
    'thanksHistory',
    'createThanks',
    'thanksReceipt',
    'retryThanksMessage',
  ])
  expect(idsWhere(({ headers }) => headers === cancellationProfileHeaders)).toEqual([
    'cancelTopUpTest',
    'refundTopUpTest',
  ])
  expect(idsWhere(({ headers }) => headers === simulationProfileHeaders)).toEqual(['simulateTopUp'])

  const known: Record<string, unknown> = querySchemas
  expect(idsWhere(({ operationId, query }) => query === null && operationId in known)).toEqual([])
})

test.each([
  ['GET', '/api/notices/popups', 'noticePopups'],
  ['GET', '/api/notices/4f1c', 'notice'],
  ['POST', '/api/notices/popups', undefined],
  ['GET', '/api/notices//dismissal', undefined],
  ['GET', '/api/catalog?limit=60&next=/api/me', 'catalog'],
  ['GET', '/api/me', 'viewer'],
  ['PATCH', '/api/me', 'updateViewer'],
  ['DELETE', '/api/me', 'deleteAccount'],
  ['GET', '/api/me/', undefined],
  ['get', '/api/me', undefined],
  ['GET', '/api/ME', undefined],
  ['GET', '/api/me#top', undefined],
  ['GET', '/api/works/a%20b', 'work'],
  ['GET', '/api/works/', undefined],
  ['GET', '/api/works/a/b', undefined],
  ['GET', 'https://a.example/api/me', undefined],
  ['GET', '/api/beta/thanks-policy', 'thanksPolicy'],
  ['DELETE', '/api/beta/channels/c/comment-blocks/u', 'unblockChannelCommentAuthor'],
  ['GET', '/api/studio/state', 'studioState'],
])('findEndpoint resolves %s %s to %s', (method, path, operationId) => {
  expect(findEndpoint(method, path)?.operationId).toBe(operationId)
})

test('findEndpoint finds every operation by its path, findInitialEndpoint only those in `initialEndpoints`', () => {
  const start: readonly EndpointDefinition[] = Object.values(initialEndpoints)
  for (const endpoint of endpoints) {
    const path = endpoint.path.replace(/:\w+/g, '7')
    expect(findEndpoint(endpoint.method, path)).toBe(endpoint)
    expect(findInitialEndpoint(endpoint.method, path)).toBe(start.includes(endpoint) ? endpoint : null)
  }
})

test('an operation with only the feature "AD01" is for admins, and the first of several matching operations is used', () => {
  expect(defineEndpoint('a', 'GET', 'a', 'AD01', empty).audience).toBe('admin')
  expect(defineEndpoint('a', 'GET', 'a', 'O12,AD01', empty)).toMatchObject({
    audience: 'public',
    featureIds: ['O12', 'AD01'],
  })
  const first = defineEndpoint('first', 'GET', ':any/b', 'A03', empty, null, { transport: 'bytes' })
  const second = defineEndpoint('second', 'GET', 'a/:any', 'A03', empty)
  expect(matchEndpoint([first, second], 'GET', '/api/a/b')).toBe(first)
  expect(matchEndpoint([second, first], 'GET', '/api/a/b')).toBe(second)
  expect(first.transport).toBe('bytes')
})

test.each([
  ['DELETE', '', {}, true],
  ['DELETE', '', { expectedVersion: '1e2' }, true],
  ['DELETE', '', { expectedVersion: '0' }, false],
  ['DELETE', '', { expectedVersion: 'two' }, false],
  ['DELETE', '', { expectedSubtitleId: '11111111-1111-1111-1111-111111111111' }, false],
  ['DELETE', '/draft', {}, false],
  ['GET', '/draft', { version: 'published' }, true],
  ['GET', '/draft', { version: 'draft' }, false],
])('the request %s …/subtitles/ko%s with the query %j is valid: %s', (method, part, query, valid) => {
  const endpoint = findEndpoint(method, `/api/beta/episodes/e/subtitles/ko${part}`)
  expect(endpoint?.query?.safeParse(query).success).toBe(valid)
})
