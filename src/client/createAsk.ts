import type { z } from 'zod'
import type { AddressOf, AnswerOf, BodyOf, Operation, OperationId } from '@/contract/endpoints'
import { findEndpoint } from '@/contract/findEndpoint'
import { isUnanswered } from './http/ClientError'
import type { ApiCall, ApiCallOptions } from './http/createApiClient'
import { afterFailure, afterWrite } from './load/afterWrite'
import { loadClient } from './load/loadClient'
import { sendReliably, type IfLost } from './sendReliably'

interface Method<Id extends OperationId> {
  method: Operation<Id>['method']
}

interface Body<Id extends OperationId> {
  body: BodyOf<Id>
}

/** A POST or PUT with a JSON body goes without its method: no address knows both. */
type Sent<Id extends OperationId> = Operation<Id>['request'] extends z.ZodType
  ? Operation<Id>['method'] extends 'POST' | 'PUT'
    ? Body<Id> & { method?: never }
    : Body<Id> & Method<Id>
  : Method<Id> & { body?: unknown }

type Options = Omit<ApiCallOptions, 'method' | 'body' | 'expectedViewer'>

interface Fate<Found> {
  /** No write goes without it: its answer can be lost. */
  ifLost: IfLost<Found>
}

type AskOptions<Id extends OperationId, Found> = Operation<Id>['method'] extends 'GET'
  ? [options?: Options]
  : [options: Options & Sent<Id> & Fate<Found>]

const methodOf = (address: string, { method, body }: ApiCallOptions) => {
  if (method || body === undefined) return method
  return findEndpoint('POST', address) ? 'POST' : 'PUT'
}

/**
 * Ties each call's address, body and answer to the operation that it names, and each write to what happens when its
 * answer is lost. `Found` is what a look gives where it can't give the whole answer.
 */
export const createAsk = (api: ApiCall, viewerId?: string | null) =>
  async function ask<Id extends OperationId = never, Found = AnswerOf<Id>>(
    address: AddressOf<Id>,
    ...[options = {}]: AskOptions<Id, Found>
  ): Promise<AnswerOf<Id> | Found> {
    const { ifLost, ...own }: ApiCallOptions & Partial<Fate<Found>> = options
    const method = methodOf(address, own)
    const call = { ...own, method, expectedViewer: viewerId }
    /** One of its attempts may have been done without an answer. */
    let isLost = false
    const send = () =>
      api<AnswerOf<Id>>(address, call).catch((failure: unknown) => {
        isLost ||= isUnanswered(failure)
        throw failure
      })
    if (!ifLost) return send()

    const name = JSON.stringify([viewerId, method, address, own.body])
    try {
      const answer = await sendReliably({ name, send, ifLost })
      afterWrite(loadClient, method, address)
      return answer
    } catch (failure) {
      afterFailure(loadClient, address, isLost)
      throw failure
    }
  }

export type Ask = ReturnType<typeof createAsk>

/** What serves one person after another asks as each of them; null is whoever is signed in. */
export type AskAs = (viewerId: string | null) => Ask
