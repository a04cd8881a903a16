import { accountMenuPress } from './accountMenuPress'

test.each([
  ['/work/abc', null, undefined, '/my', '/work/abc'],
  ['/my', '/work/abc', undefined, '/work/abc', null],
  ['/my', null, undefined, '/(consumer)', null],
  ['/my', '/my', undefined, '/(consumer)', null],
  ['/verify-age', null, '/watch/1', '/my', '/verify-age?next=%2Fwatch%2F1'],
  ['/verify-age', null, '//evil.example', '/my', '/verify-age?next=%2F'],
  ['/verify-age', null, ['/watch/1'], '/my', '/verify-age?next=%2F'],
])(
  'on %s, with the menu opened from %s and next=%s, the account button opens %s',
  (path, from, next, href, openedFrom) => {
    expect(accountMenuPress(path, from, next)).toEqual({ href, openedFrom })
  },
)
