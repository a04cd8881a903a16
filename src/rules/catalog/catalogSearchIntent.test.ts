import type { UiLocale } from '@/copy/locales'
import {
  catalogSearchIntent,
  catalogSearchNavigation,
  catalogSearchParams,
  catalogSearchTag,
  genreHref,
  searchKeywordList,
} from './catalogSearchIntent'

test.each<[string, UiLocale, string, string[]]>([
  ['  Late Night ', 'en', 'Late Night', []],
  ['#청게', 'en', '', ['청춘']],
  ['#Enemies to lovers, #reunion', 'en', '', ['혐관', '재회물']],
  ['#혐관 #재회물', 'ko', '', ['혐관 #재회물']],
  ['#vampire, #혐관, #Vampire', 'en', '', ['VAMPIRE', '혐관']],
  ['#', 'en', '', []],
  ['#,constructor', 'en', '', ['constructor']],
])('"%s" in the locale %s searches for the title "%s" and the keywords %j', (text, locale, q, tags) => {
  expect(catalogSearchIntent(text, locale, ['VAMPIRE'])).toEqual({ q, tags })
})

test('a keyword that was entered in two spellings is listed once', () => {
  expect(searchKeywordList(['noir,혐관', 'NOIR'], 'ko')).toEqual(['NOIR', '혐관'])
})

test('the search request for a keyword also contains its aliases', () => {
  expect(catalogSearchTag(['청춘', '혐관', 'constructor'])).toBe('청춘|청게|청춘로맨스,혐관,constructor')
  expect(catalogSearchParams({ q: 'a b', tags: [] }).toString()).toBe('q=a+b')
  expect(catalogSearchParams({ q: '', tags: [] }).toString()).toBe('')
})

test('until the catalog has loaded, a text that starts with "#" is not split into keywords', () => {
  expect(catalogSearchNavigation(' #청게 ', 'en', null)).toEqual({ q: '#청게' })
  expect(catalogSearchNavigation(' #청게 ', 'en', [])).toEqual({ tag: '청춘' })
  expect(catalogSearchNavigation(' Late Night ', 'en')).toEqual({ q: 'Late Night' })
})

test('a link to the series contains only the filters that are set', () => {
  expect(genreHref()).toBe('/(consumer)?view=genre')
  expect(genreHref({ genre: 'Drama', q: '', tag: 'a,b c' })).toBe(
    '/(consumer)?view=genre&tag=a%2Cb+c&genre=Drama',
  )
})
