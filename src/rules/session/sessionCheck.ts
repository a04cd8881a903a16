import { recordOf } from '../recordOf'

export type SessionCheckResult =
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

export function getSessionData(payload: unknown): SessionCheckResult {
  if (payload === null) return { result: 'signed-out' }
  const session = recordOf(recordOf(payload)?.session)
  if (!session) return { result: 'failed' }
  return { result: 'signed-in', extendedAt: timeOf(session.updatedAt) }
}

export async function getSessionAnswer(response: Pick<Response, 'ok' | 'json'>): Promise<SessionCheckResult> {
  if (!response.ok) return { result: 'failed' }
  try {
    return getSessionData(await response.json())
  } catch {
    return { result: 'failed' } // the response was not JSON, but for example an HTML page
  }
}
