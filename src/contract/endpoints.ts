import type { z } from 'zod'
import { matchEndpoint, type EndpointDefinition } from './endpoint'
import { accountOperations } from './operations/account'
import { attributionOperations } from './operations/attribution'
import { channelOperations } from './operations/channels'
import { commentOperations } from './operations/comments'
import { initialEndpoints, noticePopupEndpoints } from './operations/initial'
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
  ...noticePopupEndpoints,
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

export type OperationId = (typeof OPERATION_ORDER)[number]
export type Operation<Id extends OperationId> = (typeof operations)[Id]

export type ReadOperationId = {
  [Id in OperationId]: Operation<Id>['method'] extends 'GET' ? Id : never
}[OperationId]

/** `Path` with any text in place of each segment such as `:id`. */
type FilledPath<Path extends string> = Path extends `${infer Head}/:${infer Open}`
  ? Open extends `${string}/${infer Rest}`
    ? `${Head}/${string}/${FilledPath<Rest>}`
    : `${Head}/${string}`
  : Path

/** The path of an operation, with its ids filled in, and optionally a query string. */
export type PathOf<Id extends OperationId> =
  FilledPath<Operation<Id>['path']> | `${FilledPath<Operation<Id>['path']>}?${string}`

/** The data of a successful response. */
export type AnswerOf<Id extends OperationId> = z.output<Operation<Id>['response']>

/** The request body as the caller writes it. Fields with a default may be left out. */
export type BodyOf<Id extends OperationId> = Operation<Id>['request'] extends infer Schema extends z.ZodType
  ? z.input<Schema>
  : unknown

/** The parsed query. All values are text when the operation has no query schema. */
export type QueryOf<Id extends OperationId> = Operation<Id>['query'] extends infer Schema extends z.ZodType
  ? z.output<Schema>
  : Record<string, string>

/** All operations except those of the film production studio, which is a separate website. */
export const vordaEndpoints: readonly EndpointDefinition[] = OPERATION_ORDER.map(id => operations[id])

/**
 * Every operation of the service. To find the operation of a call, use `findEndpoint`. It is faster, because
 * it first searches the few operations that the app's first screens call.
 */
export const endpoints: readonly EndpointDefinition[] = [...studioEndpoints, ...vordaEndpoints]

export const findVordaEndpoint = (method: string, path: string) => matchEndpoint(vordaEndpoints, method, path)
