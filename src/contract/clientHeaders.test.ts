import {
  CLIENT_FEATURES,
  clientAppVersionAtLeast,
  clientFeaturesHeaderValue,
  parseClientAppVersion,
  parseClientFeatures,
} from './clientHeaders'

test('an app version must have three numbers without leading zeros, such as "1.2.3"', () => {
  const accepted = ['0.0.0', '1.2.3', '2147483647.2147483647.2147483647']
  const refused = [
    '01.2.3',
    '1.2',
    '1.2.3.4',
    '1.2.3-beta',
    'v1.2.3',
    ' 1.2.3',
    '2147483648.0.0',
    123,
    undefined,
  ]
  expect(accepted.map(parseClientAppVersion)).toEqual(accepted)
  expect(refused.map(parseClientAppVersion)).toEqual(refused.map(() => null))
})

test.each([
  ['1.10.0', '1.9.9', true],
  ['2.0.0', '1.9.9', true],
  ['1.2.3', '1.2.3', true],
  ['1.2.3', '1.2.4', false],
  ['1.9.9', '2.0.0', false],
  ['2.0.0', '1.2', false],
  ['2.0', '1.2.0', false],
])('version %s is at least %s: %s', (version, minimum, answer) => {
  expect(clientAppVersionAtLeast(version, minimum)).toBe(answer)
})

test.each([
  [' Episode-Specials ,other,,episode-specials', ['episode-specials']],
  ['coin-toss-starter-v1,progress-sync-v1', ['coin-toss-starter-v1', 'progress-sync-v1']],
  [undefined, []],
])('the features header %j is read as %j', (header, features) => {
  expect([...parseClientFeatures(header)]).toEqual(features)
})

test('a features header of more than 512 characters is ignored', () => {
  const sizes = [512, 513].map(length => parseClientFeatures('signed-images,'.padEnd(length, 'x')).size)
  expect(sizes).toEqual([1, 0])
})

test('the features header lists each known feature once and leaves out unknown ones', () => {
  expect(clientFeaturesHeaderValue()).toBe(CLIENT_FEATURES.join(','))
  expect(clientFeaturesHeaderValue(['signed-images', 'signed-images', 'Signed-images', 'other'])).toBe(
    'signed-images',
  )
})
