import { useState, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

interface RelationshipState {
  on: boolean
  /** True while the request is running. */
  pending: boolean
  /**
   * Null unless the response to a change was lost. Then this is the value that the page had loaded before. If
   * the page later loads a different value, that value replaces `on`.
   */
  valueBeforeLoss: boolean | null
  at: number
}

/**
 * For this long, newly opened pages show the last change instead of the value that they load, because that
 * value may come from the cache and be outdated.
 */
const READS_OUTDATED_MS = 300_000

const changes = createStore<ReadonlyMap<string, RelationshipState>>(new Map())

/**
 * True when newly opened pages show the value that they load instead of this change. After a lost response,
 * only that value shows whether the service has made the change.
 */
function isOutdated({ valueBeforeLoss, at }: RelationshipState): boolean {
  const isResponseLost = valueBeforeLoss !== null
  return isResponseLost || Date.now() - at > READS_OUTDATED_MS
}

/**
 * Returns whether a channel is followed or a series saved. All controls for it show the same state, even
 * before the service responds.
 */
export function useFollowOrSaveState(
  kind: RelationshipKind,
  id: string,
  viewerId: string | undefined,
  loadedValue: boolean,
) {
  const key = [viewerId, kind, id].join(':')
  const getChange = () => changes.get().get(key)
  const lastChange = useSyncExternalStore(changes.subscribe, getChange, getChange)
  // Later values of `loadedValue` only count after a lost response. For another id or viewer, callers mount a
  // new component.
  const [initialValue] = useState(loadedValue)
  // A change that is already outdated when the control mounts doesn't replace the loaded value.
  const [outdatedChange] = useState(() => (lastChange && isOutdated(lastChange) ? lastChange : null))
  const state =
    lastChange && lastChange !== outdatedChange
      ? lastChange
      : { on: initialValue, pending: false, valueBeforeLoss: null }
  // After a lost response, a newly loaded value shows whether the service has made the change.
  const isSettledByLoad = state.valueBeforeLoss !== null && state.valueBeforeLoss !== loadedValue
  return {
    on: isSettledByLoad ? loadedValue : state.on,
    pending: state.pending,
    /** Like `pending`, but up to date even before the next render. */
    isPending: () => getChange()?.pending ?? false,
    show(on: boolean, { pending = false, lost = false } = {}) {
      const newState = { on, pending, valueBeforeLoss: lost ? loadedValue : null, at: Date.now() }
      changes.set(new Map(changes.get()).set(key, newState))
    },
  }
}
