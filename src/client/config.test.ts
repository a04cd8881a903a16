import { build } from '@/platform/build'
import { parseApiOrigin, publicShareUrl, publicWebUrl } from './config'

const developing = { variant: 'development', testLoopback: true, platform: 'android' } as const

test.each([
  ['https://api.vorda.example/', {}, 'https://api.vorda.example'],
  [' ', {}, null],
  ['http://localhost:4400', developing, 'http://localhost:4400'],
  ['http://10.0.2.2:4400/', developing, 'http://10.0.2.2:4400'],
])('the API origin "%s" with the options %j is read as %s', (value, options, origin) => {
  expect(parseApiOrigin(value, options)).toBe(origin)
})

test.each([
  ['https://api.vorda.example/v1', {}],
  ['https://api.vorda.example/?a=1', {}],
  ['https://me:secret@api.vorda.example', {}],
  ['http://api.vorda.example', developing],
  ['http://localhost.evil.example', developing],
  ['http://localhost:4400', { ...developing, variant: 'preview' }],
  ['http://localhost:4400', { ...developing, testLoopback: false }],
  ['http://10.0.2.2:4400', { ...developing, platform: 'web' }],
] as const)('the API origin %s is refused with the options %j', (value, options) => {
  expect(() => parseApiOrigin(value, options)).toThrow('API origin must be HTTPS')
})

test('sharing fails in a build without a website', () => {
  expect(publicShareUrl('/w/1')).toBe('http://localhost:4400/w/1')
  build.webOrigin = ''
  expect(publicWebUrl('/help')).toBeNull()
  expect(() => publicShareUrl('/w/1')).toThrow('Public web address is not configured for sharing.')
})
