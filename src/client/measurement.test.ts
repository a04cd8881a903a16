import type { ApiCall } from './http/createApiClient'
import { measurement, setMeasurement } from './measurement'

test('measurement code that registers after the session has begun still receives the session, unless measuring was paused', async () => {
  const api: ApiCall = jest.fn()
  const port = {
    mmpContextId: () => 'context',
    pauseMmpSession: jest.fn(),
    invalidateMmpSession: jest.fn(),
    refreshMmpSession: jest.fn(async () => {}),
  }
  expect(measurement.mmpContextId()).toBeNull()
  await measurement.refreshMmpSession('v1', api)
  setMeasurement(port)
  expect(port.refreshMmpSession.mock.calls).toEqual([['v1', api]])
  expect(measurement.mmpContextId()).toBe('context')

  measurement.pauseMmpSession()
  setMeasurement(port)
  expect(port.refreshMmpSession).toHaveBeenCalledTimes(1)
})
