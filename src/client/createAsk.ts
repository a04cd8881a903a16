import type { z } from 'zod'
import type { PathOf, AnswerOf, BodyOf, Operation, OperationId } from '@/contract/endpoints'
import { findEndpoint } from '@/contract/findEndpoint'
import { isUnanswered } from './http/ClientError'
import type { ApiCall, ApiCallOptions } from './http/createApiClient'
import { afterFailedWrite, afterWrite } from './load/afterWrite'
import { loadClient } from './load/loadClient'
import { sendReliably, type LostResponseHandling } from './sendReliably'

interface Method<Id extends OperationId> {
  method: Operation<Id>['method']
}

interface Body<Id extends OperationId> {
  body: BodyOf<Id>
}

/**
 * The options of a write. A POST or PUT with a JSON body must omit `method`, because `ask` derives it from
 * the address.
 */
type WriteOptions<Id extends OperationId> = Operation<Id>['request'] extends z.ZodType
  ? Operation<Id>['method'] extends 'POST' | 'PUT'
    ? Body<Id> & { method?: never }
    : Body<Id> & Method<Id>
  : Method<Id> & { body?: unknown }

type Options = Omit<ApiCallOptions, 'method' | 'body' | 'expectedViewer'>

interface LostResponseOption<Found> {
  /** Required for every write: what to do when its response is lost. */
  ifLost: LostResponseHandling<Found>
}

type AskOptions<Id extends OperationId, Found> = Operation<Id>['method'] extends 'GET'
  ? [options?: Options]
  : [options: Options & WriteOptions<Id> & LostResponseOption<Found>]

const methodOf = (address: string, { method, body }: ApiCallOptions) => {
  if (method || body === undefined) return method
  return findEndpoint('POST', address) ? 'POST' : 'PUT'
}

/**
 * Creates `ask`, which calls the named operation with typed address, body and response. `ifLost` says what to
 * do when the response to a write is lost. If it is a function, `ask` returns its result in place of the lost
 * response.
 */
export const createAsk = (api: ApiCall, viewerId?: string | null) =>
  async function ask<Id extends OperationId = never, Found = AnswerOf<Id>>(
    address: PathOf<Id>,
    ...[options = {}]: AskOptions<Id, Found>
  ): Promise<AnswerOf<Id> | Found> {
    const { ifLost, ...apiOptions }: ApiCallOptions & Partial<LostResponseOption<Found>> = options
    const method = methodOf(address, apiOptions)
    const callOptions = { ...apiOptions, method, expectedViewer: viewerId }
    // True once an attempt got no response. Stays true, because the service may have carried out that attempt
    // even if it refuses the next one.
    let mayBeDone = false
    const send = () =>
      api<AnswerOf<Id>>(address, callOptions).catch((failure: unknown) => {
        mayBeDone ||= isUnanswered(failure)
        throw failure
      })
    // Every write has an `ifLost`, so this is a read.
    if (!ifLost) return send()

    const key = JSON.stringify([viewerId, method, address, apiOptions.body])
    try {
      const answer = await sendReliably({ key, send, ifLost })
      afterWrite(loadClient, method, address)
      return answer
    } catch (failure) {
      afterFailedWrite(loadClient, address, mayBeDone)
      throw failure
    }
  }

export type Ask = ReturnType<typeof createAsk>

/** Creates an `ask` for the given viewer. Pass null if it doesn't matter who is signed in. */
export type AskAs = (viewerId: string | null) => Ask
