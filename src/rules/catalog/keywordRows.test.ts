import { genreKeywords, searchKeywords } from './browsingKeywords'
import { homeKeywordPlaces, keywordPlaceTitle } from './keywordPlaces'
import { curatedRows, hasKeyword, keywordRows } from './keywordRows'
import { keywordTitle } from './keywordTitle'

const WORKS = [
  { id: 'a', tags: ['청게', '#청춘', 'constructor', '고수위'] },
  { id: 'b', tags: ['Noir', '#고수위', '청춘로맨스'] },
  { id: 'c', tags: ['noir', '혐관', ''] },
]

const shown = (rows: ReturnType<typeof keywordRows>) =>
  rows.map(({ keyword, works }) => `${keyword} ${works.map(work => work.id).join('')}`)

test('all spellings of a keyword share one row', () => {
  const rows = keywordRows(WORKS, { minWorks: 1, maxRows: 9 })
  expect(shown(rows)).toEqual(['청춘 ab', 'Noir bc', 'constructor a', '혐관 c'])
  expect(rows.map(({ hook }) => hook?.[0])).toEqual([
    'The brightest days were you',
    undefined,
    undefined,
    "At each other's throats, then lips",
  ])
  expect(shown(keywordRows(WORKS, { minWorks: 2, maxRows: 1 }))).toEqual(['청춘 ab'])
  expect(keywordRows(WORKS)).toEqual([])
})

test('the keyword shelves keep the given order, without the keyword of explicit works', () => {
  const rows = curatedRows(WORKS, ['혐관', '#고수위', '청게', '재회물', '혐관'])
  expect(shown(rows)).toEqual(['혐관 c', '청게 ab', '혐관 c'])
  expect(rows[1]?.hook).toBeNull()
  expect([hasKeyword(['#청게'], '청춘'), hasKeyword(['청게'], '혐관')]).toEqual([true, false])
})

test("keyword filters start with the app's own keywords and contain each keyword only once", () => {
  const offered = genreKeywords([{ tags: ['#혐관', '아이돌', '고수위', 'BL', 'bl', ''] }])
  expect(offered).toHaveLength(51)
  expect([offered[0], offered[8], offered[50]]).toEqual(['혐관', '동거', 'BL'])
  expect(searchKeywords(['혐관', '오피스', 'BL', '구원'], 4)).toEqual(['혐관', '재회물', '리맨물', 'BL'])
})

test('the catalog can replace the keyword and title of any of the five shelves', () => {
  const shelf = (position: number, keyword: string) => ({ position, keyword, titleKo: '제목', titleEn: '' })
  const places = homeKeywordPlaces([shelf(2, '구원'), shelf(2, '동거'), shelf(3, ''), shelf(6, '광공')])
  expect(places.map(place => place.keyword)).toEqual(['혐관', '구원', '청춘', '연하공', '금단의관계'])
  expect(homeKeywordPlaces()).toHaveLength(5)

  const titles = { ...shelf(1, '혐관'), titleEn: 'Title' }
  expect((['ko', 'en', 'ja'] as const).map(locale => keywordPlaceTitle(titles, locale))).toEqual([
    '제목',
    'Title',
    null,
  ])
  expect(keywordPlaceTitle(shelf(1, '혐관'), 'en')).toBeNull()
})

test('a shelf without a special title is named after its keyword', () => {
  expect(keywordTitle('#청게')[0]).toBe('The brightest days were you')
  expect(keywordTitle('첫사랑').slice(0, 3)).toEqual([
    'More First love stories',
    '첫사랑 작품 더 보기',
    '「初恋」の作品をもっと見る',
  ])
})
