import { backParam, upTarget, withBack } from './upTarget'

test.each([
  ['/creator/abc', '/creator/abc'],
  ['/watching', '/watching'],
  ['/watch/1', null],
  ['/verify-age', null],
  ['/sign-in?returnTo=%2F', null],
  ['//evil.example', null],
])(
  'with the parameter back=%s, the back button may open %s (null: the parameter is ignored)',
  (back, target) => {
    expect(backParam(back)).toBe(target)
  },
)

test('a link contains the page to return to, unless the back button may not open that page', () => {
  expect(withBack('/channels', '/creator/abc')).toBe('/channels?back=%2Fcreator%2Fabc')
  expect(withBack('/channels?sort=new', '/creator/abc')).toBe('/channels?sort=new&back=%2Fcreator%2Fabc')
  expect(withBack('/channels', '/verify-age')).toBe('/channels')
})

test.each<[string, string, string | null, string | null]>([
  ['/', '', '/search', null],
  ['/library?x=1', '', null, null],
  ['/work/abc', '', null, '/'],
  ['/work/abc', 'back=/creator/abc', '/search', '/creator/abc'],
  ['/work/abc', 'back=/watch/1', '/watch/1', '/watch/1'],
  ['/work/abc', '', '/work/abc?tab=shorts', '/'],
  ['/work/abc', '', '/sign-in', '/'],
  ['/clips/abc', 'clip=xyz', null, '/work/abc'],
  ['/clips/abc', '', null, '/'],
  ['/channels', 'sort=a b', null, '/?view=channels&sort=a%20b'],
  ['/support/7', '', null, '/my'],
  ['/notices/7', '', null, '/my'],
  ['/account', 'back=/creator/abc', '/search', '/my'],
  ['/account/delete', 'back=/creator/abc', '/search', '/account'],
  ['/top-ups/7', '', '/search', '/account'],
  ['/post/9', '', '/watch/1', '/watch/1'],
  ['/post/9', '', null, '/'],
])(
  'on %s with the query "%s", opened from %s, the back button opens %s (null: a top-level page)',
  (path, params, opener, target) => {
    expect(upTarget(path, new URLSearchParams(params), opener)).toBe(target)
  },
)
