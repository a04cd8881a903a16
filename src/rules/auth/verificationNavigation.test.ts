import { verificationNavigation } from './verificationNavigation'

const ATTEMPT = `vordaav_${'a1'.repeat(16)}`
const CALLBACK = 'https://vorda.example/verify-age/native-return'
const PASSED = `vorda_merchant_uid=${ATTEMPT}&merchant_uid=${ATTEMPT}&imp_uid=imp_12345678&success=true`

test.each([
  ['the return address of this attempt', `${CALLBACK}?${PASSED}`, 'return'],
  ['the return address of another attempt', `${CALLBACK}?${PASSED.replaceAll('a1', 'b2')}`, 'return'],
  [
    'a return address on a look-alike website',
    `https://vorda.example@evil.example/verify-age/native-return?${PASSED}`,
    'load',
  ],
  ['a page of the carrier', 'https://carrier.example/check', 'load'],
  ['the empty page', 'about:blank', 'load'],
  ['the carrier’s app', 'tauthlink://check?id=1', 'app'],
  ['another app', 'intent://pay#Intent;scheme=bank;package=com.bank;end', 'refuse'],
  ['another app behind the carrier’s', 'intent:#Intent;scheme=tauthlink;scheme=bank;end', 'refuse'],
  ['a page without encryption', 'http://carrier.example/check', 'refuse'],
  [
    'the return address without encryption',
    `http://vorda.example/verify-age/native-return?${PASSED}`,
    'refuse',
  ],
  ['a file', 'file:///data/data/com.zanto.vorda/databases/session', 'refuse'],
  ['a script', 'javascript:fetch("https://evil.example")', 'refuse'],
  ['a page inside a data URL', 'data:text/html,<script>1</script>', 'refuse'],
  ['the phone’s content', 'content://contacts/people', 'refuse'],
])('when the identity check opens %s (%s), the app decides "%s"', (_, address, kind) => {
  expect(verificationNavigation(address, CALLBACK, ATTEMPT).kind).toBe(kind)
})

test('accepts a result from the return address only with the id of this attempt', () => {
  const resultOf = (query: string) => verificationNavigation(`${CALLBACK}?${query}`, CALLBACK, ATTEMPT)
  expect(resultOf(PASSED)).toEqual({
    kind: 'return',
    result: { merchantUid: ATTEMPT, impUid: 'imp_12345678' },
  })
  expect(resultOf(PASSED.replaceAll('a1', 'b2'))).toEqual({ kind: 'return', result: 'incomplete' })
})
