import type { Query, QueryClient } from '@tanstack/react-query'
import { urlOf } from './loadKey'
import { rulesFor, type WriteRule } from './writeRules'

function applyRule(client: QueryClient, { reads, atOnce }: WriteRule) {
  const touched = ({ queryKey }: Pick<Query, 'queryKey'>) => {
    const path = urlOf(queryKey)
    return Boolean(path) && reads.some(pattern => pattern.test(path ?? ''))
  }
  const refetchType = atOnce ? 'active' : 'none'

  client.removeQueries({ type: 'inactive', predicate: touched })
  /** An answer on its way may be older than the write and must not pass for fresh when it lands. */
  const underWay = client.getQueryCache().findAll({ fetchStatus: 'fetching', predicate: touched })
  void client.invalidateQueries({ predicate: touched, refetchType })
  for (const { promise, queryKey } of underWay) {
    const markAgain = () => void client.invalidateQueries({ queryKey, exact: true, refetchType })
    promise?.then(markAgain, () => {})
  }
}

/** Marks what a successful call has outdated. */
export function afterWrite(client: QueryClient, method: string, path: string) {
  if (method === 'GET') return
  for (const rule of rulesFor(path)) applyRule(client, rule)
}
