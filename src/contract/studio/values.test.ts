/*
 * Checks the text formats for media durations, frame rates and millisecond ranges at their limits.
 * Each table row sends one text through `safeParse` and `toApiIssues` and compares the messages in
 * order, so a row also shows which rules still run after an earlier one has failed.
 */
import { toApiIssues } from '../envelope'
import { StudioFrameRateSchema, StudioMediaDurationSchema, isNonemptyRange } from './values'

const FORMAT = 'This format is not accepted.'
const TOO_LONG = 'Media duration exceeds 24 hours.'
const NO_RATE = 'Frame rate must be positive and at most 240.'

// The 24-hour rule runs only on well-formed text, so '086400001' reports just its format. The
// frame rate rule runs regardless: '30/0' fails the pattern and also divides to Infinity, which is
// above 240.
test.each([
  [StudioMediaDurationSchema, '86400000', []],
  [StudioMediaDurationSchema, '86400001', [TOO_LONG]],
  [StudioMediaDurationSchema, '086400001', [FORMAT]],
  [StudioMediaDurationSchema, '9'.repeat(21), [FORMAT]],
  [StudioFrameRateSchema, '29.97', []],
  [StudioFrameRateSchema, '30000/1001', []],
  [StudioFrameRateSchema, '240.000001', [NO_RATE]],
  [StudioFrameRateSchema, '480/1', [NO_RATE]],
  [StudioFrameRateSchema, '30/0', [FORMAT, NO_RATE]],
  [StudioFrameRateSchema, '030', [FORMAT]],
])(
  'a malformed or too large duration or frame rate reports its problems (case %#)',
  (schema, text, expected) => {
    const { error } = schema.safeParse(text)
    expect(toApiIssues(error ?? { issues: [] }).map(issue => issue.message)).toEqual(expected)
  },
)

test('start and end of a range are compared exactly even above Number.MAX_SAFE_INTEGER', () => {
  const range = (inMilliseconds: string, outMilliseconds: string) => ({ inMilliseconds, outMilliseconds })
  expect(isNonemptyRange(range('999', '1000'))).toBe(true)
  expect(isNonemptyRange(range('1000', '1000'))).toBe(false)
  // As doubles, both numbers would round to 2^64 and look equal.
  expect(isNonemptyRange(range('18446744073709551614', '18446744073709551615'))).toBe(true)
  expect(isNonemptyRange(range('18446744073709551615', '18446744073709551614'))).toBe(false)
  expect(isNonemptyRange(range('one', '1000'))).toBe(false)
})
