import type { QueryClient } from '@tanstack/react-query'
import { heldAtLast } from '../heldAtLast'
import { applyRule } from './afterWrite'
import { readLostAgain } from './readLostAgain'
import { rulesFor, type WriteRule } from './writeRules'

/**
 * Takes the writes of which nobody knows whether they were done. All that they outdate is read again once the service
 * answers: sooner, that reading would be lost as well.
 */
export function createDoubts(client: QueryClient, reachService: () => Promise<unknown>) {
  const rules = new Set<WriteRule>()

  return async function doubt(path: string) {
    const isWaiting = rules.size > 0
    rulesFor(path).forEach(rule => rules.add(rule))
    if (isWaiting || rules.size === 0) return
    await heldAtLast(reachService, () => true)
    const doubted = [...rules]
    rules.clear()
    /** What may have moved coins has had its reading at once. Here it is read again only if that was lost. */
    for (const rule of doubted) if (!rule.forgets) applyRule(client, { ...rule, atOnce: true }, false)
    readLostAgain(client)
  }
}
