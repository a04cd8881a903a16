import type { ChecklistItem } from './checklistItem'

type NextStep =
  | Readonly<{ kind: 'item'; item: ChecklistItem; position: number; total: number }>
  | Readonly<{ kind: 'save' }>
  | Readonly<{ kind: 'submit'; processing: boolean }>

/**
 * Returns what the creator has to do next to submit the work for review. Videos that are still converting
 * come last, because the creator can only wait for them.
 */
export function nextStep(items: readonly ChecklistItem[], unsaved: boolean): NextStep {
  const required = items.filter(item => item.required)
  const open = required.filter(item => item.state !== 'done')
  const item = open.find(({ state }) => state !== 'busy') ?? open[0]
  if (item) return { kind: 'item', item, position: required.length - open.length + 1, total: required.length }
  return unsaved
    ? { kind: 'save' }
    : { kind: 'submit', processing: required.some(({ processing }) => processing === true) }
}
