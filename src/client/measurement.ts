import type { ApiCall } from './http/createApiClient'

/** What the client asks of the measurement of visits and campaigns. None of it may fail. */
export interface Measurement {
  /** Ties a store purchase to the campaign that led to it; null while nothing may be measured. */
  mmpContextId(): string | null
  pauseMmpSession(): void
  invalidateMmpSession(): void
  refreshMmpSession(viewerId: string | null, api: ApiCall): Promise<void>
}

let port: Measurement | null = null
/** The session that is under way, for a measurement that comes after it has begun. */
let session: readonly [viewerId: string | null, api: ApiCall] | null = null

/** Connects the measurement, which the client knows nothing else of. */
export function setMeasurement(next: Measurement): void {
  port = next
  if (session) void next.refreshMmpSession(...session)
}

export const measurement: Measurement = {
  mmpContextId: () => port?.mmpContextId() ?? null,
  pauseMmpSession() {
    session = null
    port?.pauseMmpSession()
  },
  invalidateMmpSession() {
    session = null
    port?.invalidateMmpSession()
  },
  async refreshMmpSession(viewerId, api) {
    session = [viewerId, api]
    await port?.refreshMmpSession(viewerId, api)
  },
}
