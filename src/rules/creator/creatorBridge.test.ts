import { creatorBootstrapHeaders } from './creatorBootstrapHeaders'
import { parseCreatorBridgeMessage } from './parseCreatorBridgeMessage'
import { creatorCommandScript, creatorNonceScript } from './creatorCommandScript'
import { creatorSections } from './creatorSections'

test("the web view's first request contains the session's cookies, and new values for the app's own cookies", () => {
  const cookieLine = ' session=a=b; vorda_app_embed=public;vorda_app_viewer=other; ;vorda_app_embedded=1'
  expect(creatorBootstrapHeaders({ cookieLine, viewerId: 'v1', platform: 'ios' })).toEqual({
    'x-vorda-app-viewer': 'v1',
    Cookie: 'session=a=b; vorda_app_embedded=1; vorda_app_embed=1; vorda_app_viewer=v1',
  })
  expect(creatorBootstrapHeaders({ cookieLine: '', viewerId: null, platform: 'android' })).toEqual({
    'x-vorda-app-viewer': 'anonymous',
    Authorization: `VordaAppSession ${Buffer.from('vorda_app_embed=public').toString('base64')}`,
  })
})

test.each([
  ['a line break', 'a=1\r\nx: 2', 'v1'],
  ['a letter beyond ASCII', 'a=é', 'v1'],
  ['too many cookies', 'a'.repeat(3801), 'v1'],
  ['an id that could add a cookie', 'a=1', 'v1; admin=1'],
])('refuses to open the web view for a session with %s', (_, cookieLine, viewerId) => {
  expect(creatorBootstrapHeaders({ cookieLine, viewerId, platform: 'android' })).toBeNull()
})

const sent = (message: object) => JSON.stringify({ nonce: 'n1', ...message })

test.each([
  [sent({ type: 'ready' }), { type: 'ready' }],
  [sent({ type: 'ready', nonce: 'n0' }), null],
  [sent({ type: 'history', back: 'yes' }), null],
  [
    sent({ type: 'location', path: '/ko/creator-center/ch_1' }),
    { type: 'location', path: '/ko/creator-center/ch_1' },
  ],
  [sent({ type: 'location', path: '/account' }), null],
  [sent({ type: 'back', dirty: false, requestId: 3 }), { type: 'back', dirty: false, requestId: 3 }],
  [sent({ type: 'back', dirty: false }), null],
  [sent({ type: 'unknown' }), null],
  ['null', null],
  ['{', null],
])("reads the page's message %s as %j", (text, message) => {
  expect(parseCreatorBridgeMessage(text, 'n1')).toEqual(message)
})

test('accepts messages of up to 512,000 characters', () => {
  const empty = sent({ type: 'export', name: 'a.txt', text: '' }).length
  const exported = (length: number) =>
    parseCreatorBridgeMessage(sent({ type: 'export', name: 'a.txt', text: 'a'.repeat(length - empty) }), 'n1')
  expect(exported(512_000)?.type).toBe('export')
  expect(exported(512_001)).toBeNull()
})

test('the injected scripts pass the nonce and the commands to the creator page', () => {
  const events: unknown[] = []
  const page = {
    __vordaCreatorNonce: '',
    dispatchEvent: (event: { type: string; detail?: unknown }) => events.push([event.type, event.detail]),
  }
  class PageEvent {
    detail: unknown
    constructor(
      readonly type: string,
      options?: { detail: unknown },
    ) {
      this.detail = options?.detail
    }
  }
  const run = (script: string) =>
    new Function('window', 'Event', 'CustomEvent', script)(page, PageEvent, PageEvent)
  run(creatorNonceScript('n1'))
  run(creatorCommandScript({ type: 'navigate', path: '/creator-center?a=\'"' }, 'n1'))
  expect(page).toMatchObject({ __vordaCreatorNonce: 'n1' })
  expect(events).toEqual([
    ['vorda-creator-bridge', undefined],
    ['vorda-creator-command', { type: 'navigate', path: '/creator-center?a=\'"', nonce: 'n1' }],
  ])
})

test.each([
  ['/ko/creator-center/ch_1', 'dashboard'],
  ['/creator-center/ch_1/works/w_9?tab=a', 'content'],
  ['/creator-center/ch_1/audience', 'analytics'],
  ['/creator-center/ch_1/settings#top', 'settings'],
  ['/creator-center/ch_1/else', undefined],
])('the page %s belongs to the section %s', (location, section) => {
  const sections = creatorSections(location, 'ja')
  expect(sections.find(({ selected }) => selected)?.key).toBe(section)
  expect(sections[4]?.path).toBe('/ja/creator-center/ch_1/audience')
})

test('the creator center shows no sections outside a channel', () => {
  expect(creatorSections('/ko/creators/partners', 'ko')).toEqual([])
})
