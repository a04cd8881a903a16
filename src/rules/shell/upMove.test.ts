import { openerPath, routePath, upMove, type StackRoute } from './upMove'

const tabs = (index: number): StackRoute => ({
  name: '(consumer)',
  state: { index, routes: [{ name: 'index' }, { name: 'clips' }, { name: 'library' }] },
})
const work = { name: 'work/[slug]', params: { slug: 'abc' } }
const watch = { name: 'watch/[id]', params: { id: 'a b' } }
const stackOf = (...routes: StackRoute[]) => ({ index: routes.length - 1, routes })

test.each<[string, StackRoute, string]>([
  ['a route with a parameter', watch, '/watch/a%20b'],
  ['a work whose slug is "index"', { name: 'work/[slug]', params: { slug: 'index' } }, '/work/index'],
  ['a route without its parameter', { name: 'work/[slug]' }, '/work'],
  [
    'a route that matches several segments',
    { name: 'support/[...path]', params: { path: ['a', 'b'] } },
    '/support/a/b',
  ],
  ['an index route', { name: 'account/index' }, '/account'],
  ['the start page', { name: 'index' }, '/'],
  ['the first tab', tabs(0), '/'],
  ['another tab', tabs(1), '/clips'],
  ['tabs that are not rendered yet', { name: '(consumer)', params: { screen: 'library' } }, '/library'],
])('returns the path of %s', (_, route, path) => {
  expect(routePath(route)).toBe(path)
})

test.each([
  ['/work/abc', stackOf(tabs(0), work, watch), { move: 'dismiss', count: 1 }],
  ['/?view=genre', stackOf(tabs(0), work, watch), { move: 'dismiss', count: 2 }],
  ['/library?x=1', stackOf(tabs(0), work, watch), { move: 'dismiss', count: 2, tab: '/library?x=1' }],
  ['/', stackOf(tabs(1), work), { move: 'dismiss', count: 1, tab: '/' }],
  ['/watch/a%20b', stackOf(watch, work), { move: 'dismiss', count: 1 }],
  ['/my', stackOf({ name: 'coins' }), { move: 'replace' }],
  ['/work/%E0%A4%A', stackOf(work, watch), { move: 'replace' }],
  ['/', null, { move: 'replace' }],
])(
  'goes up to %s by dismissing screens, or by replacing the page if the target is not open',
  (target, stack, move) => {
    expect(upMove(stack, target)).toEqual(move)
  },
)

test('returns the path of the screen below the current one, or null if there is none', () => {
  expect([stackOf(tabs(0), work, watch), stackOf(work), null].map(openerPath)).toEqual([
    '/work/abc',
    null,
    null,
  ])
})
