import { supportDiagnostics, type DeviceFacts } from './supportDiagnostics'
import { supportTimeZone } from './supportTimeZone'

const NOTHING = {
  platform: 'android',
  appVersion: null,
  buildVersion: null,
  runtimeVersion: null,
  updateId: null,
  isEmbeddedLaunch: null,
  modelName: null,
  osVersion: null,
}

const id = 'A1B2C3D4-0000-4000-8000-00000000000F'

test.each<[Partial<DeviceFacts>, object]>([
  [{}, {}],
  [{ modelName: ' Phone ', appVersion: 7 }, { modelName: 'Phone' }],
  [{ modelName: 'Phone\n' }, {}],
  [{ modelName: 'x'.repeat(129) }, {}],
  [{ updateId: id }, { updateId: id }],
  [{ updateId: id.replace('-4', '-9') }, {}],
  [{ osVersion: '15', platformRelease: 14 }, { osVersion: '15' }],
  [{ osVersion: '', platformRelease: 14 }, { osVersion: '14' }],
])('from the device data %j support receives %j', (facts, kept) => {
  expect(supportDiagnostics({ platform: 'android', ...facts })).toEqual({
    diagnostics: { ...NOTHING, ...kept },
  })
})

test('a browser sends no diagnostics', () => {
  expect(supportDiagnostics({ platform: 'web' })).toEqual({})
})

test("a support case contains the phone's time zone by default, and none if it is unknown or too long", () => {
  expect(supportTimeZone()).toEqual({ timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone })
  expect(supportTimeZone(null)).toEqual({})
  expect(supportTimeZone('x'.repeat(65))).toEqual({})
})
