/*
 * Turns compact tables of operations into endpoint definitions. At run time a loop fills in the
 * headers and query schema of each row; in parallel, the types work out the same result from the
 * literal row, so callers get exact methods, paths and schemas.
 */
import type { z } from 'zod'
import { cancellationProfileHeaders, commerceProfileHeaders } from '../commerceInputs'
import {
  defineEndpoint,
  type EndpointDefinition,
  type EndpointMethod,
  type EndpointOptions,
} from '../endpoint'
import { querySchemas } from '../queries'

/** One operation. `path` is written without "/api/". */
type OperationRow = readonly [
  method: EndpointMethod,
  path: string,
  features: string,
  response: z.ZodType,
  request?: z.ZodType | null,
  options?: EndpointOptions,
]

type QuerySchemas = typeof querySchemas

/**
 * Mirrors the run-time choice: the row's own `query` first, then the shared schema for the id,
 * then null. Change both together.
 */
type QuerySchemaOf<Id, Fields extends OperationRow> = Fields extends readonly [
  ...unknown[],
  { query: infer Query extends z.ZodType },
]
  ? Query
  : Id extends keyof QuerySchemas
    ? QuerySchemas[Id]
    : null

type Operations<Rows extends Record<string, OperationRow>> = {
  readonly [Id in keyof Rows]: EndpointDefinition<
    Rows[Id][3],
    Rows[Id][4] extends z.ZodType ? Rows[Id][4] : null,
    QuerySchemaOf<Id, Rows[Id]>
  > & { readonly method: Rows[Id][0]; readonly path: `/api/${Rows[Id][1]}` }
}

/**
 * Matches whole segments: `beta/wallet` and `beta/wallet/x` match, `beta/wallets` does not.
 */
const COMMERCE_PATHS =
  /^beta\/(?:(?:wallet|starter-offer|attendance|purchases|coin-packs|top-ups|thanks|thanks-policy)(?:\/|$)|works\/:id\/(?:coin-offers|access-products)$)/

function profileHeaders(operationId: string, path: string) {
  // These two ids are tested before the path, so they get the cancellation headers whatever their
  // path is.
  if (operationId === 'cancelTopUpTest' || operationId === 'refundTopUpTest')
    return cancellationProfileHeaders
  return COMMERCE_PATHS.test(path) ? commerceProfileHeaders : null
}

/**
 * Builds endpoints from `rows`, whose keys are the operation ids. Adds the query schema and the headers of
 * each operation, unless the row's `options` contain them.
 */
export function defineOperations<const Rows extends Record<string, OperationRow>>(rows: Rows) {
  const queries: Partial<Record<string, z.ZodType>> = querySchemas
  const defined: Record<string, EndpointDefinition> = {}
  for (const [id, [method, path, features, response, request, options]] of Object.entries<OperationRow>(
    rows,
  )) {
    // `options` is spread last so that a row's own headers or query win.
    defined[id] = defineEndpoint(id, method, path, features, response, request, {
      headers: profileHeaders(id, path),
      query: queries[id] ?? null,
      ...options,
    })
  }
  // The loop loses the literal keys, and the cast restores them.
  return defined as Operations<Rows>
}
