import {
  describeFieldIssues,
  fieldIssueLabel,
  fieldIssueMessage,
  fieldIssuesOf,
  withoutEditedIssues,
} from './fieldIssues'

test.each([
  [['metadata', 'title'], 'Title'],
  [['metadata'], 'Work details'],
  [[], 'This work'],
  [['episodes', 2, 'number'], 'Episode 3 · Episode number'],
  [['videos', 0, 'specialKind'], 'Video 1 · Kind of special'],
  [['videos', 0, 'priceCoins'], 'Video 1 · Price (coins)'],
  [['links', 1, 'url'], 'Link 2 · Link address'],
  [['metadata', 'genres', 3], 'Genres · Item 4'],
  [['metadata', 'sourceUrl'], 'Source Url'],
  [['episodes', 'title'], 'Episodes · Title'],
  [['constructor'], 'Constructor'],
])('the field %j is labelled %s', (path, label) => {
  expect(fieldIssueLabel(path)).toBe(label)
})

test.each([
  [
    'custom',
    'HTTPS_LINK_REQUIRED',
    'Enter a link that starts with https://.',
    'https://로 시작하는 링크를 입력해 주세요.',
  ],
  [
    'custom',
    'EPISODE_PRICE_INVALID',
    'Set the price in 10-coin steps from 10 to 5,000 coins.',
    '가격은 10코인부터 5,000코인까지 10코인 단위로 정해 주세요.',
  ],
  ['custom', 'Something else.', 'Something else.', 'Something else.'],
  ['too_big', 'At most 200.', 'At most 200.', '값이 너무 길거나 커요.'],
  ['unheard_of', 'Odd.', 'Odd.', '사용할 수 없는 값이에요.'],
])('an issue with the code %s and the message %j is shown as "%s"', (code, message, english, korean) => {
  expect(fieldIssueMessage({ code, message })).toBe(english)
  expect(fieldIssueMessage({ code, message }, 'ko')).toBe(korean)
  expect(fieldIssueMessage({ code, message }, 'de')).toBe(english)
})

test('shows one issue per field, and asks the creator to fill in an empty field', () => {
  const issue = (path: (string | number)[], message: string) => ({ path, code: 'too_small', message })
  const lines = describeFieldIssues([
    issue(['metadata', 'title'], 'Too short.'),
    issue(['metadata', 'title'], 'Again.'),
    issue(['metadata', 'year'], 'Too early.'),
  ])
  expect(lines.map(({ key, message }) => [key, message])).toEqual([
    ['metadata.title', 'Fill in this field.'],
    ['metadata.year', 'Too early.'],
  ])
})

test('returns no field issues for an error that has none, or only malformed ones', () => {
  expect(fieldIssuesOf(null)).toEqual([])
  expect(fieldIssuesOf({ issues: 'many' })).toEqual([])
  expect(fieldIssuesOf({ issues: [null, { path: 'title', message: 'x' }, { path: ['title'] }] })).toEqual([])
})

test('an issue disappears when its field is edited, or when another item moves to its position', () => {
  const refused = { metadata: { title: '', slug: 'x' }, episodes: [{ title: '' }, { title: 'Two' }] }
  const issues = describeFieldIssues(
    [
      ['metadata', 'title'],
      ['metadata', 'slug'],
      ['episodes', 0, 'title'],
    ].map(path => ({ path, code: 'too_small', message: '' })),
  )
  const edited = { metadata: { title: 'Bus', slug: 'x' }, episodes: [{ title: 'Two' }] }
  expect(withoutEditedIssues(issues, refused, edited).map(({ key }) => key)).toEqual(['metadata.slug'])
})
