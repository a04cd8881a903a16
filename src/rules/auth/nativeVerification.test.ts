import { runInNewContext } from 'node:vm'
import { nativeVerificationCallback } from './nativeVerificationCallback'
import { nativeVerificationExternalUrl } from './nativeVerificationExternalUrl'
import { nativeVerificationHtml } from './nativeVerificationHtml'
import { nativeVerificationMessage, nativeVerificationReturn } from './nativeVerificationResult'

const ATTEMPT = `vordaav_${'0123456789abcdef'.repeat(2)}`
const CALLBACK = 'https://vorda.example/verify-age/native-return'
const PASSED = { merchantUid: ATTEMPT, impUid: 'imp_12345678' }

test.each([
  ['https://vorda.example/some/page?x=1', CALLBACK],
  ['http://localhost:4400', 'http://localhost:4400/verify-age/native-return'],
])('for the origin %s the identity check returns to %s', (origin, callback) => {
  expect(nativeVerificationCallback(origin)).toBe(callback)
})

test.each(['http://vorda.example', 'https://user@vorda.example', 'vorda.example'])(
  'refuses the origin %s',
  origin => expect(() => nativeVerificationCallback(origin)).toThrow('INVALID_VERIFICATION_ORIGIN'),
)

/** Runs the page's script and returns the messages that it posts to the app. */
function openPage(started: { impCode: string; channelKey?: string }, passed?: object) {
  const html = nativeVerificationHtml({ merchantUid: ATTEMPT, ...started }, `${CALLBACK}?x=1#y`)
  const script = /<script nonce="\w+">([^]*?)<\/script>/.exec(html)?.[1] ?? ''
  const posted: unknown[] = []
  const IMP = {
    init: jest.fn(),
    certification: jest.fn((_: object, done: (result?: object) => void) => done(passed)),
  }
  const page = {
    ReactNativeWebView: { postMessage: (text: string) => posted.push(JSON.parse(text)) },
    IMP,
    alert: (_text: string) => {},
  }
  const sdk = { onload: () => {} }
  const document = { createElement: () => sdk, head: { appendChild: () => {} } }
  runInNewContext(script, { window: page, document })
  return { page, posted, IMP, start: () => sdk.onload() }
}

test('passes the data to the identity service unchanged, even if it contains HTML', () => {
  const impCode = '</script><script>\u2028'
  const { IMP, start } = openPage({ impCode, channelKey: '' })
  start()
  expect(IMP.init).toHaveBeenCalledWith(impCode)
  expect(JSON.parse(JSON.stringify(IMP.certification.mock.lastCall?.[0]))).toEqual({
    merchant_uid: ATTEMPT,
    company: 'VORDA',
    popup: false,
    m_redirect_url: `${CALLBACK}?vorda_merchant_uid=${ATTEMPT}`,
  })
  const forged = { merchantUid: 'vordaav_1"><script>', impCode: '' }
  expect(() => nativeVerificationHtml(forged, CALLBACK)).toThrow('INVALID_VERIFICATION_ATTEMPT')
})

const ANSWER = { success: true, merchant_uid: ATTEMPT, imp_uid: PASSED.impUid }
const INCOMPLETE = { status: 'incomplete', merchantUid: ATTEMPT }

test.each<[object | undefined, object]>([
  [ANSWER, { status: 'complete', ...PASSED }],
  [{ ...ANSWER, success: 'true' }, INCOMPLETE],
  [{ ...ANSWER, error_code: 'F1' }, INCOMPLETE],
  [{ ...ANSWER, merchant_uid: 'another' }, INCOMPLETE],
  [{ ...ANSWER, imp_uid: 'short' }, INCOMPLETE],
  [undefined, INCOMPLETE],
])('when the identity service returns %o, the app receives %o', (answer, message) => {
  const { posted, start } = openPage({ impCode: 'imp1' }, answer)
  start()
  expect(posted).toEqual([message])
})

test('the identity check ends as incomplete when its page shows an alert or its script has not loaded', () => {
  const { page, posted, start } = openPage({ impCode: 'imp1' })
  page.alert('Allow pop-ups')
  Reflect.deleteProperty(page, 'IMP')
  start()
  expect(posted).toEqual([INCOMPLETE, INCOMPLETE])
})

const QUERY = `vorda_merchant_uid=${ATTEMPT}&merchant_uid=${ATTEMPT}&imp_uid=${PASSED.impUid}&success=true`

test.each([
  [`${CALLBACK}?${QUERY}`, PASSED],
  [`${CALLBACK}?${QUERY}&imp_success=true&error_msg=none`, PASSED],
  [`${CALLBACK}?${QUERY}&error_code=`, 'incomplete'],
  [`${CALLBACK}?${QUERY}&imp_success=false`, 'incomplete'],
  [`${CALLBACK}?${QUERY}&vorda_merchant_uid=${ATTEMPT}`, 'incomplete'],
  [`${CALLBACK}?${QUERY.replace('success=true', 'success=false')}`, 'incomplete'],
  [`${CALLBACK}?${QUERY.replace(PASSED.impUid, 'a%2Fb%2Fc%2Fd%2Fe')}`, 'incomplete'],
  [`${CALLBACK}?${QUERY.replace(`&merchant_uid=${ATTEMPT}`, '&merchant_uid=x')}`, 'incomplete'],
  [`${CALLBACK}?${QUERY}#done`, 'incomplete'],
  [CALLBACK, 'incomplete'],
  [`${CALLBACK}/more?${QUERY}`, null],
  [`https://elsewhere.example/verify-age/native-return?${QUERY}`, null],
  ['about:blank', null],
  ['no address', null],
])('the result in the return address %s is %o', (url, result) => {
  expect(nativeVerificationReturn(url, CALLBACK, ATTEMPT)).toEqual(result)
})

const MESSAGE = JSON.stringify({ status: 'complete', ...PASSED })

test.each([
  [MESSAGE, PASSED],
  [JSON.stringify({ status: 'incomplete', merchantUid: ATTEMPT }), 'incomplete'],
  [JSON.stringify({ status: 'complete', merchantUid: ATTEMPT }), null],
  [MESSAGE.replace(ATTEMPT, ATTEMPT.replace('0', '1')), null],
  [MESSAGE.replace('{', '{"status" : "incomplete",'), null],
  [MESSAGE.replace('{', '{"\\u0073tatus":"incomplete",'), null],
  [MESSAGE.replace('{', '{"__proto__":{},'), null],
  [MESSAGE.replace('{', '{"more":1,'), null],
  [MESSAGE.padEnd(2048), PASSED],
  [MESSAGE.padEnd(2049), null],
  ['[]', null],
  ['null', null],
  ['hello', null],
])("the result in the page's message %s is %o", (data, result) => {
  expect(nativeVerificationMessage(data, ATTEMPT)).toEqual(result)
})

test.each([
  ['tauthlink://check?id=1', 'tauthlink://check?id=1'],
  [
    'intent://check?id=1#Intent;scheme=ktauthexternalcall;package=com.kt;end',
    'ktauthexternalcall://check?id=1',
  ],
  ['intent://check#Intent;scheme=tauthlink;scheme=upluscorporation;end', null],
  ['intent://check#Intent;scheme=tel;end', null],
  ['intent://check#Intent;end', null],
  ['intent://check#Intent;scheme=tauthlink', null],
  ['tauthlink://check?id=1 2', null],
  ['tauthlink', null],
  ['http://vorda.example', null],
  ['tel:112', null],
])("the URL that opens the carrier's app for %s is %s", (url, external) => {
  expect(nativeVerificationExternalUrl(url)).toBe(external)
})
