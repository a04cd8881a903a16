import { errorCopy } from './errorCopy'
import { errorCodeOf, errorKind, errorStatusOf } from './errorKind'

test.each([
  [{ code: 'AUTH_REQUIRED', message: 'NOT_FOUND' }, 'AUTH_REQUIRED'],
  [{ code: 'not_found', message: 'NOT_FOUND' }, 'NOT_FOUND'],
  [new Error('ADULT_VERIFICATION_REQUIRED'), 'ADULT_VERIFICATION_REQUIRED'],
  [{ code: 'A'.repeat(80) }, 'A'.repeat(80)],
  [{ code: 'A'.repeat(81), message: 'LONG' }, 'LONG'],
  [{ code: '_PRIVATE', message: 'NOT-FOUND' }, null],
  [{ code: '4XX', message: 'NOT_FOUND\n' }, null],
  ['AUTH_REQUIRED', null],
  [null, null],
])('the error %o has the code %s', (error, code) => {
  expect(errorCodeOf(error)).toBe(code)
})

test.each([
  ['input', [400, 402, 422, 499]],
  ['sign-in', [401]],
  ['forbidden', [403]],
  ['rate-limited', [429]],
  ['missing', [404, 410]],
  ['unavailable', [0, 500, 503, 600]],
  ['other', [null, -1, 1, 200, 302]],
])('errors are of the kind "%s" for the HTTP statuses %j', (kind, statuses) => {
  expect(statuses.map(errorKind)).toEqual(statuses.map(() => kind))
})

test('accepts only whole numbers as an HTTP status', () => {
  expect([404, 0, '404', 404.5, NaN].map(status => errorStatusOf({ status }))).toEqual([
    404,
    0,
    null,
    null,
    null,
  ])
})

test('an error code that has a text of its own shows that text for every HTTP status', () => {
  expect(errorCopy({ code: 'WORK_NOT_PUBLISHED', status: 500 })).toBe("This story isn't available right now.")
  expect(errorCopy({ code: 'WORK_NOT_PUBLISHED', status: 500 }, 'de')).toBe(
    "This story isn't available right now.",
  )
  expect(errorCopy({ code: 'WORK_REGION_UNAVAILABLE' }, 'ja')).toBe("This series isn't available in Korea.")
  expect(errorCopy({ code: 'ADULT_VERIFICATION_RESULT_INVALID' })).toBe(
    "We couldn't accept this verification. Please try again.",
  )
})

test('an error code without a text of its own shows a general text for the HTTP status, followed by the code', () => {
  const failure = (status?: number) => ({ code: 'COIN_LOT_REVIEW_REQUIRED', status })
  expect(errorCopy(failure(409))).toBe(
    'This changed in the meantime. Refresh and try again. (Error code: COIN_LOT_REVIEW_REQUIRED)',
  )
  expect(errorCopy(failure(503), 'ko')).toBe(
    '서비스를 사용할 수 없습니다. 잠시 후 다시 시도하세요. (오류 코드: COIN_LOT_REVIEW_REQUIRED)',
  )
  expect(errorCopy(failure())).toBe(
    'The request could not be completed. (Error code: COIN_LOT_REVIEW_REQUIRED)',
  )
})

test('shows the message of an error without a code, or a general text if there is none', () => {
  expect(errorCopy(new Error(' Enter a title. '), 'ko')).toBe('Enter a title.')
  expect([new Error(' '), { status: 404 }, 'text', null].map(error => errorCopy(error))).toEqual(
    Array(4).fill('The request could not be completed.'),
  )
})
