import type { QueryClient } from '@tanstack/react-query'
import { heldAtLast } from '../heldAtLast'
import { applyRule } from './afterWrite'
import { readLostAgain } from './readLostAgain'
import { rulesFor, type WriteRule } from './writeRules'

/**
 * Takes the writes of which nobody knows whether they were done. All that they outdate is read again once the service
 * answers: sooner, that reading would be lost as well. What moves coins is read until it is known in any case.
 */
export function createDoubts(client: QueryClient, reachService: () => Promise<unknown>) {
  const rules = new Set<WriteRule>()

  return async function doubt(path: string) {
    const isWaiting = rules.size > 0
    for (const rule of rulesFor(path)) if (!rule.forgets) rules.add(rule)
    if (isWaiting || rules.size === 0) return
    await heldAtLast(reachService, () => true)
    const doubted = [...rules]
    rules.clear()
    doubted.forEach(rule => applyRule(client, { ...rule, atOnce: true }, false))
    readLostAgain(client)
  }
}
