import type { ChecklistItem } from './checklistItem'

type NextStep =
  | Readonly<{ kind: 'item'; item: ChecklistItem; position: number; total: number }>
  | Readonly<{ kind: 'save' }>
  | Readonly<{ kind: 'submit'; processing: boolean }>

/**
 * Returns what the creator has to do next to submit the work for review. Items with the state "busy" come
 * last: their images are still converting, so the creator can only wait for them.
 */
export function nextStep(items: readonly ChecklistItem[], unsaved: boolean): NextStep {
  const requiredItems = items.filter(item => item.required)
  const unfinishedItems = requiredItems.filter(item => item.state !== 'done')
  const item = unfinishedItems.find(({ state }) => state !== 'busy') ?? unfinishedItems[0]
  if (item)
    return {
      kind: 'item',
      item,
      position: requiredItems.length - unfinishedItems.length + 1,
      total: requiredItems.length,
    }
  if (unsaved) return { kind: 'save' }
  // Videos may still be converting, as this does not hold back the review request.
  const processing = requiredItems.some(requiredItem => requiredItem.processing === true)
  return { kind: 'submit', processing }
}
