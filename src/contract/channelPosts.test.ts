import { channelPostQuery, createChannelPostInput, editChannelPostInput } from './channelPosts'
import { toApiIssues, type ValidationFailure } from './envelope'

const ID = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
const bodyHtml = '<p>News</p>'

/** Returns the message of the first broken rule. Forms show only this one. */
const problem = ({ error }: { error?: ValidationFailure }) => error && toApiIssues(error)[0]?.message

test.each([
  [{ body: 'News' }, undefined],
  [{ title: 'News', bodyHtml }, undefined],
  [{ title: '', bodyHtml, workId: ID, draft: true }, undefined],
  [{}, 'body or bodyHtml'],
  [{ bodyHtml }, 'a titled post needs a title'],
  [{ body: 'News', workId: ID }, 'a titled post needs a title'],
  [{ title: '  ', bodyHtml }, 'only a draft has an empty title'],
  [{ title: 'News', bodyHtml, episodeId: ID }, 'an episode post names its work'],
  [{ title: 'News', bodyHtml, episodeId: ID, workId: null }, 'an episode post names its work'],
  [{ bodyHtml, draft: true }, 'a draft is a work post with a rich body'],
  [{ workId: ID, draft: true }, 'a draft is a work post with a rich body'],
  [{ body: 'News', bodyHtml, workId: ID, draft: true }, 'a draft is a work post with a rich body'],
])('a new post with %j has the problem: %s (undefined: none)', (post, message) => {
  expect(problem(createChannelPostInput.safeParse({ ...post, idempotencyKey: ID }))).toBe(message)
})

test('an edited post loses the fields that are left out, and needs a title if it is published', () => {
  expect(editChannelPostInput.parse({ title: '', bodyHtml })).toEqual({
    title: '',
    bodyHtml,
    coverImageUrl: null,
    workId: null,
    episodeId: null,
    coinPrice: 0,
    adult: false,
    spoiler: false,
  })
  expect(problem(editChannelPostInput.safeParse({ title: '', bodyHtml, draft: false }))).toBe(
    'a published post needs a title',
  )
})

test.each([
  ['/covers/1.jpg', true],
  ['https://example.com/1.jpg', true],
  ['//example.com/1.jpg', false],
  ['http://example.com/1.jpg', false],
  ['javascript:alert(1)', false],
  ['/', false],
  ['/my cover.jpg', false],
])('the cover image %s is accepted: %s', (coverImageUrl, accepted) => {
  expect(editChannelPostInput.safeParse({ title: 'News', bodyHtml, coverImageUrl }).success).toBe(accepted)
})

test('a list returns up to 50 posts at once only if all of them are about one work', () => {
  expect(problem(channelPostQuery.safeParse({ limit: 50 }))).toBe('a larger page is for one work')
  expect(channelPostQuery.safeParse({ limit: 50, workId: ID }).success).toBe(true)
})
