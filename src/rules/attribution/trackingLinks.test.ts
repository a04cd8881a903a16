import { buildCampaignName, buildCreativeName } from './campaignName'
import { kstDay, kstYymm, kstYymmdd } from './koreaDay'
import { landingHasAdEvidence, landingPathOf, workSlugFromPath } from './landing'
import { episodeSuffix, formatMarketingCode, parseMarketingCode, workCodeFromParams } from './marketingCode'
import { attributingReferrerHost, externalReferrerHost, nonAttributingHost } from './referrers'
import { shortCodeFromBytes } from './shortLinks'
import { dictionaryValueIssue, sourceChannelCode, TRACKING_DIMENSION_IDS } from './trackingDimensions'
import { TRACKING_DICTIONARY_SEED } from './trackingDictionarySeed'
import { buildTrackingUrl, clickIdNames, parseTrackingParams, trackingQuery } from './trackingParams'
import { isBasicDestinationPath, studioOriginFor } from './trackingSites'

jest.mock('@/settings', () => ({
  settings: {
    webHosts: 'vorda.example',
    measurementHosts: 'go.example',
    passingHosts: '',
    studioOrigins: 'https://vorda.example=https://studio.example',
    partnerPlatform: 'partner=파트너',
  },
}))

test.each([
  [' W0012 ', { kind: 'WORK', seq: 12, code: 'W0012' }],
  ['CR00001', { kind: 'CREATOR', seq: 1, code: 'CR00001' }],
  ['W0000', null],
  ['W123', null],
  ['w0012', null],
  ['W0012X', null],
  [`W${'9'.repeat(16)}`, null],
])('parses the marketing code %j as %j', (text, code) => {
  expect(parseMarketingCode(text)).toEqual(code)
})

test('formats marketing codes and episode suffixes, and refuses invalid numbers', () => {
  expect([formatMarketingCode('WORK', 7), formatMarketingCode('CREATOR', 12345)]).toEqual([
    'W0007',
    'CR12345',
  ])
  expect([null, 1, 123, 9999].map(episodeSuffix)).toEqual(['', '-E01', '-E123', '-E9999'])
  for (const seq of [0, -1, 1.5]) expect(() => formatMarketingCode('WORK', seq)).toThrow(RangeError)
  for (const number of [0, 10_000, 1.5]) expect(() => episodeSuffix(number)).toThrow('EPISODE_NUMBER_INVALID')
})

test.each([
  [{ utm_content: 'W00123-E03', utm_campaign: 'VRD_ORG_W0001' }, 'W00123'],
  [{ utm_content: 'CR0001', utm_campaign: 'VRD_CRT_CR0001_W0012' }, 'W0012'],
  [{ utm_campaign: 'W0012-E01_KO' }, 'W0012'],
  [{ utm_campaign: 'VRD_XW0012' }, null],
  [{}, null],
])('the tracking parameters %j contain the work code %s', (params, code) => {
  expect(workCodeFromParams(params)).toBe(code)
})

test('accepts every predefined value of the tracking dictionary, and refuses invalid ones', () => {
  const issues = TRACKING_DIMENSION_IDS.flatMap(dimension =>
    TRACKING_DICTIONARY_SEED[dimension].flatMap(({ value }) => dictionaryValueIssue(dimension, value) ?? []),
  )
  expect(issues).toEqual([])
  expect(dictionaryValueIssue('MEDIUM', 'organic_social')).toBe('VALUE_BANNED')
  expect(dictionaryValueIssue('RATIO', '9:16')).toBe('VALUE_FORMAT')
  expect(dictionaryValueIssue('constructor', 'A')).toBe('DIMENSION_UNKNOWN')
  expect(['discord', 'newsletter', 'constructor'].map(sourceChannelCode)).toEqual([
    'DC',
    'NEWSLETT',
    'CONSTRUC',
  ])
})

test('the dates in campaign and ad names follow Korean time', () => {
  const midnight = Date.UTC(2024, 11, 31, 15)
  expect([kstYymmdd(midnight), kstYymm(midnight), kstDay(midnight)]).toEqual(['250101', '2501', '2025-01-01'])
  expect(kstDay(new Date(midnight - 1))).toBe('2024-12-31')
  const creative = { work: 'W0012', episodeNumber: 3, language: 'KO', hook: 'TWIST', format: 'VID-15S' }
  expect(buildCreativeName({ ...creative, ratio: '9x16', version: 'V01', yymm: '2501', note: '' })).toBe(
    'W0012-E03_KO_TWIST_VID-15S_9x16_V01_2501',
  )
  expect(buildCampaignName({ kind: 'else' })).toBeNull()
})

test('reads the valid tracking parameters of a landing page', () => {
  const query = `utm_source=%20&utm_campaign=${'a'.repeat(250)}&lk=ABCD1234&sh=a.b&fbclid=x&utm_term=a+b&utm_term=c`
  const params = parseTrackingParams(`/ko/work/abc?${query}`)
  expect(params).toMatchObject({ lk: 'abcd1234', sh: null, hasTracking: true })
  expect(params.utm).toEqual({ utm_campaign: 'a'.repeat(200), utm_term: 'a b' })
  expect(clickIdNames(params)).toEqual(['fbclid'])
  expect(parseTrackingParams('https://').hasTracking).toBe(false)
  expect(parseTrackingParams(new URL('https://vorda.example/?lk=abc&gclid=')).hasTracking).toBe(false)
})

test('puts UTM parameters first and keeps ad macros readable in a tracking link', () => {
  const params = { '{b}': 'a b', utm_content: '{{ad.name}}', empty: '', utm_source: 'meta' }
  expect(trackingQuery(params)).toBe('utm_source=meta&utm_content={{ad.name}}&%7Bb%7D=a%20b')
  expect(trackingQuery({ utm_term: `${'a'.repeat(199)}🎬`.slice(0, 200) })).toMatch(/a%EF%BF%BD$/)
  const link = (destinationPath: string, source: string) =>
    buildTrackingUrl({ origin: 'https://vorda.example//', destinationPath, params: { utm_source: source } })
  expect(link('work/abc', 'x')).toBe('https://vorda.example/work/abc?utm_source=x')
  expect(link('/work/abc?a=1', 'x')).toBe('https://vorda.example/work/abc?a=1&utm_source=x')
  expect(link('/work/abc', '')).toBe('https://vorda.example/work/abc')
})

test('makes the short code of a tracking link from the first eight random bytes, and refuses fewer', () => {
  expect(shortCodeFromBytes(Uint8Array.of(0, 25, 26, 35, 36, 255, 0, 0, 9))).toBe('az09adaa')
  expect(() => shortCodeFromBytes([1, 2, 3, 4, 5, 6, 7])).toThrow(new RangeError('SHORT_CODE_BYTES'))
})

test.each([
  ['https://Search.example:8443/a', 'search.example', 'search.example'],
  ['https://checkout.paypal.com/a', 'checkout.paypal.com', null],
  ['android-app://com.google.android.gm/', 'com.google.android.gm', null],
  ['https://go.example/abc', 'go.example', null],
  ['https://www.vorda.example/', null, null],
  ['http://localhost:4400/', null, null],
  ['ftp://search.example/', null, null],
  ['search.example', null, null],
  [null, null, null],
])(
  'the referrer %s has the external host %s and the attributing host %s',
  (referrer, external, attributing) => {
    expect(externalReferrerHost(referrer)).toBe(external)
    expect(attributingReferrerHost(referrer)).toBe(attributing)
  },
)

test("a payment page doesn't count as the source of a visit, whatever its subdomain or port", () => {
  expect(['www.PayPal.com.:443', 'paypal.com', 'notpaypal.com', '', null].map(nonAttributingHost)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
})

const encodedTimes = (text: string, times: number): string =>
  times ? encodedTimes(encodeURIComponent(text).replaceAll('%2F', '/'), times - 1) : text

test.each([
  ['/work/abc', true],
  [encodedTimes('/work/é', 4), true],
  [encodedTimes('/work/é', 5), false],
  ['/work/a%20b', false],
  ['//host', false],
  ['/%2fhost', false],
  ['/a/../b', false],
  ['/a/%2e%2e/b', false],
  ['/a?b', false],
  ['/a\u0085', false],
  ['/100%', false],
  ['work', false],
  [`/${'a'.repeat(300)}`, false],
])('accepts %j as a destination path: %s', (path, isPlain) => {
  expect(isBasicDestinationPath(path)).toBe(isPlain)
})

test("reads the work and the path from a landing page's address, and finds the studio that belongs to a website", () => {
  const paths = ['/work/abc', '/ko/work/a%20b', '/zh-Hant/work/abc?x=1', '/works/abc', '/work/%E0%A4%A']
  expect(paths.map(workSlugFromPath)).toEqual(['abc', 'a b', 'abc', null, null])
  expect([landingPathOf('https://vorda.example?a=1'), landingPathOf('/work')]).toEqual(['/', null])
  expect(studioOriginFor('https://vorda.example/ko')).toBe('https://studio.example')
  expect(studioOriginFor('https://other.example/')).toBeNull()
})

test.each([
  [{ utmId: '{{campaign.id}}', clickIds: ['other'] }, false],
  [{ utmId: ' 120:a.b ', clickIds: [] }, true],
  [{ clickIds: [' FBCLID'] }, true],
  [{ clickIds: [], utmMedium: 'PAID', utmSource: 'IG' }, true],
  [{ clickIds: [], utmMedium: 'paid', utmSource: 'google' }, false],
])('the landing %j counts as coming from a paid ad: %s', (landing, isProof) => {
  expect(landingHasAdEvidence(landing)).toBe(isProof)
})
