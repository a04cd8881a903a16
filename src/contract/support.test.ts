/*
 * Checks which device texts a support case may carry, with the phone model as the sample.
 */
import { SupportDiagnosticsSchema } from './support'

test.each([
  [' 1.2.0 ', '1.2.0'],
  ['갤럭시', '갤럭시'],
  ['  ', undefined],
  ['1.2\n0', undefined],
  ['1.2\u007f0', undefined],
  [`  ${'9'.repeat(128)}  `, '9'.repeat(128)],
  ['9'.repeat(129), undefined],
])('the phone model %j is sent as %j (undefined: refused)', (modelName, sent) => {
  const result = SupportDiagnosticsSchema.safeParse({
    platform: 'android',
    appVersion: null,
    buildVersion: null,
    runtimeVersion: null,
    updateId: null,
    isEmbeddedLaunch: null,
    modelName,
    osVersion: null,
  })
  // A refused report has no `data`, so the optional chain gives the expected `undefined`.
  expect(result.data?.modelName).toBe(sent)
})
