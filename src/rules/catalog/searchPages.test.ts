import { catalogPagePath } from './searchPages'

test('the service is asked in its own terms', () => {
  const paging = 'includeHome=false&limit=20&offset=0'
  expect(catalogPagePath('en', { q: '', tags: [] }, 0)).toBe(`/api/catalog?locale=en&${paging}`)
  expect(catalogPagePath('en', { q: 'a&b', tags: [] }, 0)).toBe(`/api/catalog?locale=en&q=a%26b&${paging}`)
})
