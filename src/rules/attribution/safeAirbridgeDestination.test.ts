import { linkForRouter } from './linkForRouter'
import { onAirbridgeHandoff, safeAirbridgeDestination } from './safeAirbridgeDestination'

jest.mock('@/settings', () => ({
  settings: {
    webHosts: 'vorda.example',
    measurementHosts: 'go.example, s.go.example',
    passingHosts: '',
    studioOrigins: '',
    partnerPlatform: '',
  },
}))

const TOKEN = 'abcdefghij_-ABCDEFGHIJ'
const nested = encodeURIComponent(`vorda://work/abc?h=${TOKEN}`)

function opened(link: unknown) {
  const tokens: string[] = []
  const path = safeAirbridgeDestination(link, token => tokens.push(token))
  return tokens.length ? `${path} with ${tokens.length} token` : path
}

test.each([
  ['vorda://watch/abc', '/watch/abc'],
  ['vorda:/watch/abc', '/watch/abc'],
  [`vorda-dev://work/abc?h=${TOKEN}`, '/work/abc with 1 token'],
  ['vorda://app-reward', '/app-reward'],
  ['vorda://coins?need=250', '/coins?need=250'],
  [`vorda://coins?h=${TOKEN}`, '/coins with 1 token'],
  ['https://VORDA.example/creator/c_1', '/creator/c_1'],
  ['https://go.example/work/abc?campaign=a&sub_id_2=b&short_id=c', '/work/abc'],
  ['https://vorda.example/work/abc?airbridge_referrer=a&campaign=b', '/work/abc'],
  [`https://s.go.example/work/abc?deeplink_url=${nested}`, '/work/abc with 1 token'],
  [`https://go.example/work/abc?deeplink_url=${nested.replace('vorda', 'https')}`, '/work/abc'],
])('the link %s opens the page %s', (link, path) => {
  expect(opened(link)).toBe(path)
})

test.each([
  'vorda://coins?need=0',
  'vorda://coins?need=012',
  'vorda://coins?need=10000000',
  'vorda://coins?need=1&need=2',
  'vorda://coins?need=1&a=2',
  `vorda://coins?need=1&h=${TOKEN}`,
  `vorda://work/abc?h=${TOKEN}&h=${TOKEN}`,
  `vorda://work/abc?h=${TOKEN}x`,
  'vorda://',
  'vorda://work/',
  'vorda://work/abc/episodes',
  'vorda://account/delete',
  `vorda://work/${'a'.repeat(129)}`,
  'https://vorda.example/work/abc?utm_source=a',
  'https://vorda.example/work/abc?campaign=a',
  'https://vorda.example.evil.example/work/abc',
  'https://vorda.example:444/work/abc',
  'https://me@go.example/work/abc',
  'https://go.example/work/abc#top',
  'http://go.example/work/abc',
  'https://other.example/work/abc',
  'vorda://work/a b',
  'vorda:\\\\work/abc',
  `vorda://work/abc?campaign=${'a'.repeat(2048)}`,
  'javascript:alert(1)',
  null,
])('the link %j opens nothing', link => {
  expect(opened(link)).toBeNull()
})

test("passes the token of a link to the caller's receiver, or to the app's receiver if the caller has none", () => {
  const received: string[] = []
  onAirbridgeHandoff(token => received.push(token))
  safeAirbridgeDestination(`vorda://work/abc?h=${TOKEN}`)
  expect(received).toEqual([TOKEN])
  expect(opened(`vorda://work/abc?h=${TOKEN}`)).toBe('/work/abc with 1 token')
  expect(received).toHaveLength(1)
})

const LEADS_ON = `?returnTo=${encodeURIComponent('/verify-age?intent=rent&next=%2Fwatch%2Fe1')}`

test.each([
  ['https://s.go.example/x7k2', '/', ''],
  ['https://go.example/work/abc', 'https://go.example/work/abc', 'https://go.example/work/abc'],
  ['vorda://search', '/search', '/search'],
  [`vorda-dev://auth-callback${LEADS_ON}`, `/auth-callback${LEADS_ON}`, `/auth-callback${LEADS_ON}`],
  ['https://vorda.example/posts/p1', 'https://vorda.example/post/p1', 'https://vorda.example/post/p1'],
])(
  'for %s the router opens "%s" at launch, and "%s" while the app is running',
  (link, launching, running) => {
    expect([linkForRouter(link, true), linkForRouter(link, false)]).toEqual([launching, running])
  },
)
