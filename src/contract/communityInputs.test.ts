import {
  channelInput,
  commentInput,
  commentTranslationDemandInput,
  createChannelInput,
  createCommentInput,
} from './communityInputs'
import { toApiIssues, type ValidationFailure } from './envelope'

const ID = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
const OTHER = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5c'

const problems = ({ error }: { error?: ValidationFailure }) =>
  toApiIssues(error ?? { issues: [] }).map(({ path, message }) => [...path, message].join(' '))

test.each([
  ['  Line one\n\tline two\r\n ', 'Line one\n\tline two'],
  ['한국어 😀 \u0085', '한국어 😀 \u0085'],
  [' \n ', undefined],
  ['bell\u0007', undefined],
  ['page\u000bbreak', undefined],
  ['delete\u007f', undefined],
])('the comment text %j is read as %j (undefined: refused)', (body, read) => {
  expect(commentInput.safeParse({ body }).data?.body).toBe(read)
})

test("spaces around a comment don't count towards its 2000 characters", () => {
  const accepted = (length: number) => commentInput.safeParse({ body: ` ${'a'.repeat(length)} ` }).success
  expect([accepted(2000), accepted(2001)]).toEqual([true, false])
})

test('a new comment needs only its text and its idempotency key', () => {
  expect(createCommentInput.parse({ body: 'Hi', idempotencyKey: ID })).toEqual({
    body: 'Hi',
    spoiler: false,
    parentId: null,
    idempotencyKey: ID,
    asCreator: false,
    anchor: null,
  })
})

test.each([
  [true, [ID, OTHER], []],
  [true, [ID, ID], ['items This value is not accepted.']],
  [false, [ID], []],
  [false, [ID, OTHER], ['items This value is not accepted.']],
])(
  'with automatic translation set to %s, a request to translate the comments %j has the problems %j',
  (enabled, ids, expected) => {
    const items = ids.map(id => ({ id, version: 1 }))
    expect(problems(commentTranslationDemandInput.safeParse({ language: 'pt', enabled, items }))).toEqual(
      expected,
    )
  },
)

test.each([
  [' My-Channel_1 ', 'my-channel_1'],
  ['Admin', undefined],
  ['vorda', undefined],
  ['a', undefined],
  ['my--channel', undefined],
  ['-abc', undefined],
])('the channel handle %j is read as %j (undefined: refused)', (handle, read) => {
  expect(channelInput.safeParse({ handle, name: 'Mine' }).data?.handle).toBe(read)
})

const HTTPS = 'links 0 url HTTPS_LINK_REQUIRED'

test.each([
  [['https://Example.com:443', 'https://example.com/a'], []],
  [['https://example.com', ' https://EXAMPLE.com/ '], ['links 1 url DUPLICATE_LINK']],
  [['http://example.com'], [HTTPS]],
  [['javascript:alert(1)'], [HTTPS]],
  [['example.com'], [HTTPS]],
  [['https://example.com:8443'], [HTTPS]],
  [['https://me@example.com'], [HTTPS]],
  [['https://printer.local'], [HTTPS]],
  [['https://localhost/'], [HTTPS]],
  [['https://127.0.0.1/'], [HTTPS]],
  [['https://[::1]/'], [HTTPS]],
  [
    ['http://a.com', 'http://b.com'],
    [HTTPS, 'links 1 url HTTPS_LINK_REQUIRED'],
  ],
])('a channel with the links %j has the problems %j', (urls, expected) => {
  const links = urls.map(url => ({ label: 'Site', url }))
  expect(problems(createChannelInput.safeParse({ handle: 'mine', name: 'Mine', links }))).toEqual(expected)
})
