/** What asking for the session found out. */
export type SessionCheck =
  | {
      result: 'signed-in'
      /** When the service last extended the session, in milliseconds since the epoch. */
      extendedAt: number | null
    }
  | { result: 'signed-out' }
  | { result: 'failed' }

function timeOf(value: unknown): number | null {
  if (!(value instanceof Date) && typeof value !== 'string' && typeof value !== 'number') return null
  const time = new Date(value).getTime()
  return Number.isFinite(time) ? time : null
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

export function getSessionData(payload: unknown): SessionCheck {
  if (payload === null) return { result: 'signed-out' }
  const session = isRecord(payload) ? payload.session : null
  if (!isRecord(session)) return { result: 'failed' }
  return { result: 'signed-in', extendedAt: timeOf(session.updatedAt) }
}

export async function getSessionAnswer(response: Pick<Response, 'ok' | 'json'>): Promise<SessionCheck> {
  if (!response.ok) return { result: 'failed' }
  try {
    return getSessionData(await response.json())
  } catch {
    return { result: 'failed' } // a page in place of JSON
  }
}
