import type { z } from 'zod'
import type { AddressOf, AnswerOf, BodyOf, Operation, OperationId } from '@/contract/endpoints'
import { findOperation, type ApiCall, type ApiCallOptions } from './http/createApiClient'

interface Method<Id extends OperationId> {
  method: Operation<Id>['method']
}

interface Body<Id extends OperationId> {
  body: BodyOf<Id>
}

/** Only a POST or PUT with a JSON body goes without its method: no address knows both. */
type Sent<Id extends OperationId> = Operation<Id>['request'] extends z.ZodType
  ? Operation<Id>['method'] extends 'POST' | 'PUT'
    ? Body<Id> & Partial<Method<Id>>
    : Body<Id> & Method<Id>
  : Method<Id> & { body?: unknown }

type Options = Omit<ApiCallOptions, 'method' | 'body'>

type AskOptions<Id extends OperationId> = Operation<Id>['method'] extends 'GET'
  ? [options?: Options]
  : [options: Options & Sent<Id>]

const methodOf = (address: string, { method, body }: ApiCallOptions) => {
  if (method || body === undefined) return method
  return findOperation('POST', address) ? 'POST' : 'PUT'
}

/** Ties each call's address, body and answer to the operation that it names. */
export const createAsk = (api: ApiCall) =>
  function ask<Id extends OperationId = never>(
    address: AddressOf<Id>,
    ...[options = {}]: AskOptions<Id>
  ): Promise<AnswerOf<Id>> {
    return api(address, { ...options, method: methodOf(address, options) })
  }

export type Ask = ReturnType<typeof createAsk>
