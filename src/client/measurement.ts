import type { ApiCall } from './http/createApiClient'

/** What the client asks of the measurement of visits and campaigns. None of it may fail. */
export interface Measurement {
  /** Ties a store purchase to the campaign that led to it; null while nothing may be measured. */
  mmpContextId(): string | null
  pauseMmpSession(): void
  invalidateMmpSession(): void
  refreshMmpSession(viewerId: string | null, api: ApiCall): Promise<void>
}

let port: Measurement = {
  mmpContextId: () => null,
  pauseMmpSession: () => {},
  invalidateMmpSession: () => {},
  refreshMmpSession: async () => {},
}

/** Connects the measurement, which the client knows nothing else of. */
export const setMeasurement = (next: Measurement) => void (port = next)

export const measurement: Measurement = {
  mmpContextId: () => port.mmpContextId(),
  pauseMmpSession: () => port.pauseMmpSession(),
  invalidateMmpSession: () => port.invalidateMmpSession(),
  refreshMmpSession: (viewerId, api) => port.refreshMmpSession(viewerId, api),
}
