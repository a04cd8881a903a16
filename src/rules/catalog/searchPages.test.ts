import { catalogPagePath } from './searchPages'

test('the path of a search request contains the search text only if there is one', () => {
  const paging = 'includeHome=false&limit=20&offset=0'
  expect(catalogPagePath('en', { q: '', tags: [] }, 0)).toBe(`/api/catalog?locale=en&${paging}`)
  expect(catalogPagePath('en', { q: 'a&b', tags: [] }, 0)).toBe(`/api/catalog?locale=en&q=a%26b&${paging}`)
})
