import type { z } from 'zod'
import type { BodyOf, Operation, OperationId, QueryOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import { signedOutError } from '../http/httpError'
import type { Account, World } from '../world/createWorld'

/** A request to an operation. Its input has been checked against the contract. */
export interface OperationCall<Id extends OperationId> {
  world: World
  /** The signed-in person, or null for a guest. */
  account: Account | null
  locale: UiLocale
  /** The service's URL as the calling device reaches it. Used for URLs in responses. */
  origin?: string
  /** True when the app runs in a browser, not on a phone. */
  inBrowser?: boolean
  /** Signs the person out on every device. */
  endSessions?: () => Promise<void>
  /** The parameters in the path, by name. */
  params: Record<string, string>
  query: QueryOf<Id>
  /** A `FormData` if the operation takes files. */
  body: BodyOf<Id>
}

type ResponseData<Id extends OperationId> = z.input<Operation<Id>['response']>

export type Handler<Id extends OperationId> = (
  call: OperationCall<Id>,
) => ResponseData<Id> | Promise<ResponseData<Id>>
export type Handlers = { [Id in OperationId]?: Handler<Id> }

export function signedIn({ account }: { account: Account | null }): Account {
  if (!account) throw signedOutError()
  return account
}

/** Returns a parameter of the path. Throws if the operation's path has no parameter of this name. */
export function pathParam({ params }: { params: Record<string, string> }, name: string): string {
  const value = params[name]
  if (value === undefined) throw new Error(`This path has no :${name}.`)
  return value
}
