import { safeInternalPath } from './safeInternalPath'

test.each([
  ['/work/abc?tab=episodes#top', '/work/abc?tab=episodes#top'],
  ['/search?q=%EC%82%AC%EB%9E%91 a', '/search?q=%EC%82%AC%EB%9E%91%20a'],
  ['/a/../b', '/b'],
  ['//evil.example', '/'],
  ['/a/..//evil.example', '/'],
  ['/%2F%2Fevil.example', '/'],
  ['/%252F%252Fevil.example', '/'],
  ['https://evil.example/a', '/'],
  ['/\\evil.example', '/'],
  ['/a%5Cb', '/'],
  ['/\t/evil.example', '/'],
  ['/a%0Ab', '/'],
  ['/%E0%A4%A', '/'],
  ['work/abc', '/'],
  ['', '/'],
  [null, '/'],
])('a link to %j opens %s', (value, path) => {
  expect(safeInternalPath(value, '/')).toBe(path)
})
