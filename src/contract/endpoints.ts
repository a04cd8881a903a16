import type { z } from 'zod'
import { matchEndpoint, type EndpointDefinition } from './endpoint'
import { accountOperations } from './operations/account'
import { attributionOperations } from './operations/attribution'
import { channelOperations } from './operations/channels'
import { commentOperations } from './operations/comments'
import { initialEndpoints, popupEndpoints } from './operations/initial'
import { moderationOperations } from './operations/moderation'
import { OPERATION_ORDER } from './operations/order'
import { studioWorkOperations } from './operations/studioWorks'
import { submissionOperations } from './operations/submissions'
import { subtitleOperations } from './operations/subtitles'
import { supportOperations } from './operations/support'
import { thanksOperations } from './operations/thanks'
import { viewingOperations } from './operations/viewing'
import { walletOperations } from './operations/wallet'
import { studioEndpoints } from './studio/endpoints'

export { findInitialEndpoint, initialEndpoints } from './operations/initial'

const operations = {
  ...initialEndpoints,
  ...popupEndpoints,
  ...accountOperations,
  ...viewingOperations,
  ...attributionOperations,
  ...channelOperations,
  ...submissionOperations,
  ...supportOperations,
  ...studioWorkOperations,
  ...subtitleOperations,
  ...walletOperations,
  ...thanksOperations,
  ...commentOperations,
  ...moderationOperations,
}

/** An operation that the order leaves out has no id here and is never found. */
export type OperationId = (typeof OPERATION_ORDER)[number]
export type Operation<Id extends OperationId> = (typeof operations)[Id]

/** The operations that only read. */
export type ReadId = {
  [Id in OperationId]: Operation<Id>['method'] extends 'GET' ? Id : never
}[OperationId]

/** A path whose open segments are filled. */
type Filled<Path extends string> = Path extends `${infer Head}/:${infer Open}`
  ? Open extends `${string}/${infer Rest}`
    ? `${Head}/${string}/${Filled<Rest>}`
    : `${Head}/${string}`
  : Path

/** Where an operation is called, with or without a query. */
export type AddressOf<Id extends OperationId> =
  Filled<Operation<Id>['path']> | `${Filled<Operation<Id>['path']>}?${string}`

/** What a successful call gives. */
export type AnswerOf<Id extends OperationId> = z.output<Operation<Id>['response']>

/** What a caller sends; the service may read more into it, such as defaults. */
export type BodyOf<Id extends OperationId> = Operation<Id>['request'] extends infer Schema extends z.ZodType
  ? z.input<Schema>
  : unknown

/** The query as the service reads it; plain texts where no schema says more. */
export type QueryOf<Id extends OperationId> = Operation<Id>['query'] extends infer Schema extends z.ZodType
  ? z.output<Schema>
  : Record<string, string>

/** All but those of the production studio. */
export const vordaEndpoints: readonly EndpointDefinition[] = OPERATION_ORDER.map(id => operations[id])

/** Every operation of the service. Calls are looked up with `findEndpoint`, which keeps this list out of the start. */
export const endpoints: readonly EndpointDefinition[] = [...studioEndpoints, ...vordaEndpoints]

export const findVordaEndpoint = (method: string, path: string) => matchEndpoint(vordaEndpoints, method, path)
