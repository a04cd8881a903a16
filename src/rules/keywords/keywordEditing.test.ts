import { chooseGenre, keywordGaps, keywordRefusalText, toggleKeyword, toggleStar } from './keywordEditing'

const TEN = ['현대물', '혐관', '구원', '동거', '첫사랑', '집착공', '연하공', '다정수', '미인수', 'BL']
const selection = (...tags: string[]) => ({ genres: ['Drama'], tags })

test.each([
  [
    'a third keyword for the top',
    selection('집착공', '#연하공'),
    '광공',
    'You can pick up to 2 Top keywords.',
  ],
  [
    'a fifth relationship keyword',
    selection(...TEN),
    '청춘',
    'You can pick up to 4 Relationship & mood keywords.',
  ],
  ['an eleventh keyword', selection(...TEN), '고수위', 'You can pick up to 10 keywords.'],
])('refuses %s', (_, chosen, keyword, sentence) => {
  const edit = toggleKeyword(chosen, [], keyword)
  expect(edit.ok || keywordRefusalText(edit.refusal, 'en')).toBe(sentence)
})

test("another keyword for the story's setting replaces the old one, even when the limit of ten keywords is reached", () => {
  const others = TEN.slice(1)
  expect(toggleKeyword(selection(...TEN), ['BL', '현대물'], '학원물')).toEqual({
    ok: true,
    genres: ['Drama'],
    tags: ['BL', ...others.slice(0, -1), '학원물'],
    starred: ['BL'],
  })
})

test('removes a keyword together with its aliases and its star', () => {
  expect(toggleKeyword(selection('a', '#재회', '재회물', 'b'), ['재회물', 'b'], '재회물')).toMatchObject({
    tags: ['b', 'a'],
    starred: ['b'],
  })
})

test.each<[string, string[], object]>([
  ['c', ['a'], { tags: ['a', 'c', 'b', 'd'], starred: ['a', 'c'] }],
  ['a', ['a', 'b'], { tags: ['b', 'c', 'd', 'a'], starred: ['b'] }],
  ['no tag', ['gone', 'b'], { tags: ['b', 'a', 'c', 'd'], starred: ['b'] }],
  ['d', ['a', 'b', 'c'], { ok: false, refusal: { kind: 'featured', max: 3 } }],
])('pressing the star of "%s" while %j are starred gives %j', (keyword, starred, edit) => {
  expect(toggleStar(['a', 'b', 'c', 'd'], starred, keyword)).toMatchObject(edit)
})

test('lists the keywords that a work still needs', () => {
  expect(keywordGaps({ genres: [], tags: [] }, 'en')).toEqual([
    'Genre',
    'Relationship & mood keyword',
    '3 keywords',
  ])
  expect(keywordGaps(selection('a', '청게', 'b'), 'en')).toEqual([])
})

test('choosing a genre replaces the selected ones, and choosing a selected genre removes it', () => {
  const work = { genres: ['Drama', 'Romance'], tags: [] }
  expect([chooseGenre(work, 'Comedy'), chooseGenre(work, 'Drama')]).toEqual([['Comedy'], ['Romance']])
})
