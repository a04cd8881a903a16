import type { IncomingMessage, ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'

/** What can happen to a call on its way, as the service's own page says it. */
export const NETWORK_CONDITIONS = {
  fair: 'Fair: every call is answered',
  slow: 'Slow: answers come late',
  lost: 'Lost: the work is done, but its answer never arrives',
  refused: 'Refused: a status in place of the work',
  away: 'Away: nobody can be reached',
}

export interface NetworkConditions {
  kind: keyof typeof NETWORK_CONDITIONS
  /** Falls on the calls whose method and address contain this text: "/api/", "POST /api/submissions". */
  calls: string
  /** How late a slow answer is. */
  seconds: number
  /** What a refused call hears. */
  status: number
}

export const NORMAL_CONDITIONS: NetworkConditions = { kind: 'fair', calls: '/api/', seconds: 3, status: 503 }

export const isNetworkCondition = (kind: string | null): kind is NetworkConditions['kind'] =>
  kind !== null && Object.hasOwn(NETWORK_CONDITIONS, kind)

/** Applies them to one call; false when nothing is left to answer. */
export async function applyNetworkConditions(
  conditions: NetworkConditions,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const call = `${request.method} ${request.url}`
  if (conditions.kind === 'fair' || !call.includes(conditions.calls)) return true
  if (conditions.kind === 'slow') await wait(conditions.seconds * 1000)
  if (conditions.kind === 'lost') {
    response.write = () => true
    /** With a head: a browser sends a call anew by itself when not even that has come, and the work is done twice. */
    response.end = () => {
      response.socket?.end('HTTP/1.1 200 OK\r\ncontent-length: 1\r\n\r\n')
      return response
    }
  }
  if (conditions.kind === 'away') request.socket.destroy()
  if (conditions.kind === 'refused') {
    const error = { code: 'REQUEST_FAILED', message: 'The service refuses this call for now.' }
    response.writeHead(conditions.status, { 'content-type': 'application/json', connection: 'close' })
    response.end(JSON.stringify({ error }))
  }
  return conditions.kind === 'slow' || conditions.kind === 'lost'
}
