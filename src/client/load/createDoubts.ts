import type { QueryClient } from '@tanstack/react-query'
import { heldAtLast } from '../heldAtLast'
import { applyRule } from './afterWrite'
import { readLostAgain } from './readLostAgain'
import { rulesFor, type WriteRule } from './writeRules'

/**
 * Takes the writes whose answer was lost. While nobody knows whether one was done, all that it outdates is read again
 * once the service answers: sooner, that reading would be lost as well. So may be the one that follows a write that was
 * done, or that may have moved coins.
 */
export function createDoubts(client: QueryClient, reachService: () => Promise<unknown>) {
  const rules = new Set<WriteRule>()
  let isWaiting = false

  return async function doubt(path: string, isDone: boolean) {
    const touched = rulesFor(path)
    for (const rule of touched) if (!isDone && !rule.forgets) rules.add(rule)
    if (isWaiting || touched.length === 0) return
    isWaiting = true
    await heldAtLast(reachService, () => true)
    isWaiting = false
    const doubted = [...rules]
    rules.clear()
    doubted.forEach(rule => applyRule(client, { ...rule, atOnce: true }, false))
    readLostAgain(client)
  }
}
