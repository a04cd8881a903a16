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

const isOutdated = ({ valueBeforeLoss, at }: RelationshipState) =>
  valueBeforeLoss !== null || Date.now() - at > READS_OUTDATED_MS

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
  const [initialValue] = useState(loadedValue)
  const [outdatedChange] = useState(() => (lastChange && isOutdated(lastChange) ? lastChange : null))
  const state =
    lastChange && lastChange !== outdatedChange
      ? lastChange
      : { on: initialValue, pending: false, valueBeforeLoss: null }
  return {
    on: state.valueBeforeLoss === null || state.valueBeforeLoss === loadedValue ? state.on : loadedValue,
    pending: state.pending,
    /** Like `pending`, but up to date even before the next render. */
    isPending: () => getChange()?.pending ?? false,
    show(on: boolean, { pending = false, lost = false } = {}) {
      const newState = { on, pending, valueBeforeLoss: lost ? loadedValue : null, at: Date.now() }
      changes.set(new Map(changes.get()).set(key, newState))
    },
  }
}
