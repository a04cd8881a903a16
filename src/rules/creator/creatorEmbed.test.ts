import { creatorEmbedNavigation } from './creatorEmbedNavigation'
import { creatorEmbedPath, creatorEmbedPublicPath } from './creatorEmbedPath'
import { creatorEmbedOrigin, creatorEmbedRequest } from './creatorEmbedRequest'
import { isCreatorLoadAllowed } from './isCreatorLoadAllowed'
import { creatorMessageDocument } from './creatorMessageDocument'
import { creatorLinkTarget } from './creatorLinkTarget'
import { creatorToolsPage } from './creatorToolsPage'

const WEB = 'https://vorda.example'

test.each([
  ['/ko/creator-center/ch_1?tab=a#top', 'members'],
  ['/zh-Hant/creator-center/', 'members'],
  ['/preview/works/w_1/', 'members'],
  ['/preview/posts', 'members'],
  ['/es/creators/partners/sns?from=my', 'everybody'],
  ['/creators/partners', 'everybody'],
  ['/xx/creator-center', 'nobody'],
  ['/preview/works', 'nobody'],
  ['/preview/posts/p1', 'nobody'],
  ['/account', 'nobody'],
  ['/creator-center/ch_1/../x', 'nobody'],
  ['/creator-center/.', 'nobody'],
  ['/creator-center/ch_1/%2E%2e/x', 'nobody'],
  ['/creator-center/a%2Fb', 'nobody'],
  ['/creator-center/a b', 'nobody'],
  ['/creator-center/\tch_1', 'nobody'],
  ['//creator-center', 'nobody'],
  ['/\\creator-center', 'nobody'],
  ['/creator-center?view=staff', 'nobody'],
  [`/creator-center/${'a'.repeat(4096)}`, 'nobody'],
  [null, 'nobody'],
])('the page %j can be opened inside the app by %s', (path, readers) => {
  expect(creatorEmbedPath(path)).toBe(readers === 'nobody' ? null : path)
  expect(creatorEmbedPublicPath(path)).toBe(readers === 'everybody' ? path : null)
})

test('the creator website has to be an HTTPS origin without a path, or localhost if that is allowed', () => {
  const refused = [
    'http://vorda.example',
    `${WEB}/ko`,
    `${WEB}/?a=1`,
    'https://me@vorda.example',
    'vorda',
    null,
  ]
  expect(refused.map(value => creatorEmbedOrigin(value, true))).toEqual(refused.map(() => null))
  expect(creatorEmbedOrigin(`${WEB}/`)).toBe(WEB)
  expect(creatorEmbedOrigin('http://localhost:4400')).toBeNull()
  expect(creatorEmbedOrigin('http://localhost:4400', true)).toBe('http://localhost:4400')
})

test('guests can open only public creator pages, and signed-in viewers all of them', () => {
  const start = (path: string, viewerId: string | null) =>
    creatorEmbedRequest({ origin: WEB, path, viewerId })?.uri ?? null
  expect(start('/ko/creators/partners/sns', null)).toBe(
    `${WEB}/api/app-session?next=%2Fko%2Fcreators%2Fpartners%2Fsns&public=1`,
  )
  expect(start('/creator-center', null)).toBeNull()
  expect(start('/creator-center', 'viewer_1')).toBe(`${WEB}/api/app-session?next=%2Fcreator-center`)
  expect(start('/creator-center', 'viewer 1')).toBeNull()
})

test.each([
  [`${WEB}/api/app-session?next=x#f`, { kind: 'internal', path: '/api/app-session?next=x' }],
  [`${WEB}/ko/creator-center/ch_1#top`, { kind: 'internal', path: '/ko/creator-center/ch_1#top' }],
  ['https://other.example/a', { kind: 'external', url: 'https://other.example/a' }],
  [`${WEB}/legal/terms`, null],
  ['http://other.example/', null],
  ['https://me:secret@other.example/', null],
  ['javascript:alert(1)', null],
])('in the web view, a link to %s leads to %j', (address, navigation) => {
  expect(creatorEmbedNavigation(address, WEB)).toEqual(navigation)
})

test('allows an embedded video inside a page, but not in place of the page', () => {
  const video = 'https://www.youtube-nocookie.com/embed/abc'
  expect([false, true, undefined].map(top => isCreatorLoadAllowed(video, WEB, top))).toEqual([
    true,
    false,
    false,
  ])
  expect(isCreatorLoadAllowed('https://www.youtube.com/watch?v=abc', WEB, false)).toBe(false)
  expect(isCreatorLoadAllowed('about:blank', WEB, true)).toBe(false)
  expect(isCreatorLoadAllowed('about:blank', WEB)).toBe(true)
})

test.each([
  [`${WEB}/ko/account/channels/`, { kind: 'channels' }],
  [`${WEB}/sign-up`, { kind: 'sign-in' }],
  [`${WEB}/creator-center/ch_1`, { kind: 'navigate', path: '/creator-center/ch_1' }],
  [`${WEB}/ko/legal/terms`, { kind: 'browser', url: `${WEB}/ko/legal/terms` }],
  ['https://other.example/sign-in', { kind: 'browser', url: 'https://other.example/sign-in' }],
  [`${WEB}/admin`, null],
  ['intent://scan/#Intent;end', null],
])('a link to %s in a creator page opens %j', (address, request) => {
  expect(creatorLinkTarget(address, WEB)).toEqual(request)
})

test('accepts a message only from a page that the web view may show', () => {
  const page = `${WEB}/preview/works/w_1`
  const from = (messageUrl: string, lastTopUrl = page, platform = 'android') =>
    creatorMessageDocument({ messageUrl, origin: WEB, lastTopUrl, platform })
  expect(from(page)).toBe(true)
  expect(from(`${WEB}/`)).toBe(true)
  expect(from(`${WEB}/`, `${WEB}/api/app-session?next=%2Fcreator-center`)).toBe(false)
  expect(from(`${WEB}/`, page, 'ios')).toBe(false)
  expect(from(`${WEB}/account`)).toBe(false)
  expect(from('https://other.example/preview/works/w_1')).toBe(false)
})

test.each([
  [undefined, true, { kind: 'center', path: '' }],
  ['/ko/account', true, { kind: 'center', path: '' }],
  ['/ja/creator-center/ch_1?x=1', false, { kind: 'center', path: '/ch_1' }],
  ['/creator-center/creator-center', true, { kind: 'center', path: '/creator-center' }],
  ['/ko/preview/works/w_1', false, { kind: 'sign-in', destination: '/ko/preview/works/w_1' }],
  ['/ko/preview/works/w_1', true, { kind: 'tools', destination: '/ko/preview/works/w_1' }],
  ['/creators/partners', false, { kind: 'tools', destination: '/creators/partners' }],
])('opening the creator tools with the path %s (signed in: %s) leads to %j', (path, signedIn, page) => {
  expect(creatorToolsPage(path, signedIn)).toEqual(page)
})
