import { useState, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

interface RelationshipState {
  on: boolean
  /** True while the request is running. */
  asked: boolean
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
  read: boolean,
) {
  const key = [viewerId, kind, id].join(':')
  const latest = () => changes.get().get(key)
  const change = useSyncExternalStore(changes.subscribe, latest, latest)
  const [first] = useState(read)
  const [old] = useState(() => (change && isOutdated(change) ? change : null))
  const held = change && change !== old ? change : { on: first, asked: false, valueBeforeLoss: null }
  return {
    on: held.valueBeforeLoss === null || held.valueBeforeLoss === read ? held.on : read,
    asked: held.asked,
    /** Like `asked`, but up to date even before the next render. */
    isAsked: () => latest()?.asked ?? false,
    show(on: boolean, { asked = false, lost = false } = {}) {
      const next = { on, asked, valueBeforeLoss: lost ? read : null, at: Date.now() }
      changes.set(new Map(changes.get()).set(key, next))
    },
  }
}
