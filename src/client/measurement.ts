import type { ApiCall } from './http/createApiClient'

/** Measures visits and campaigns. No method may throw. */
export interface Measurement {
  /**
   * Returns the id that links a store purchase to the campaign that led to it, or null while measuring is not
   * allowed.
   */
  mmpContextId(): string | null
  pauseMmpSession(): void
  invalidateMmpSession(): void
  refreshMmpSession(viewerId: string | null, api: ApiCall): Promise<void>
}

let implementation: Measurement | null = null
/** The current session, for measurement code that registers after the session has begun. */
let session: readonly [viewerId: string | null, api: ApiCall] | null = null

/** The measurement code registers itself here, so that the client doesn't have to import it. */
export function setMeasurement(next: Measurement): void {
  implementation = next
  if (session) void next.refreshMmpSession(...session)
}

export const measurement: Measurement = {
  mmpContextId: () => implementation?.mmpContextId() ?? null,
  pauseMmpSession() {
    session = null
    implementation?.pauseMmpSession()
  },
  invalidateMmpSession() {
    session = null
    implementation?.invalidateMmpSession()
  },
  async refreshMmpSession(viewerId, api) {
    session = [viewerId, api]
    await implementation?.refreshMmpSession(viewerId, api)
  },
}
