import type { IncomingMessage, ServerResponse } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'

/** Simulated network conditions, with their labels on the page `/service`. */
export const NETWORK_CONDITIONS = {
  fair: 'Normal',
  slow: 'Slow responses',
  lost: 'Lost responses (requests take effect)',
  refused: 'Errors (requests have no effect)',
  away: 'Service unreachable',
}

export interface NetworkConditions {
  kind: keyof typeof NETWORK_CONDITIONS
  /** Only requests whose method and URL contain this text are affected: "/api/", "POST /api/submissions". */
  calls: string
  /** Delay of slow responses. */
  seconds: number
  /** Status of refused requests. */
  status: number
}

export const NORMAL_CONDITIONS: NetworkConditions = { kind: 'fair', calls: '/api/', seconds: 3, status: 503 }

export const isNetworkCondition = (kind: string | null): kind is NetworkConditions['kind'] =>
  kind !== null && Object.hasOwn(NETWORK_CONDITIONS, kind)

/**
 * Applies the simulated network conditions to a request. Returns false if the service must not handle the
 * request any further.
 */
export async function applyNetworkConditions(
  conditions: NetworkConditions,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const call = `${request.method} ${request.url}`
  if (conditions.kind === 'fair' || !call.includes(conditions.calls)) return true
  if (conditions.kind === 'slow') await wait(conditions.seconds * 1000)
  // The service handles the request, but its response gets lost.
  if (conditions.kind === 'lost') {
    response.write = () => true
    // Sends headers without the body. If a browser got no response at all, it would repeat the request, which
    // would then take effect twice.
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
