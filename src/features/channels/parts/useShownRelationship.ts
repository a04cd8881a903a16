import { useState, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

interface Change {
  on: boolean
  /** The service has been asked for it and has not answered yet. */
  asked: boolean
  /** No answer came, so the service may hold the other: a page that opens later knows better. */
  unsure: boolean
  at: number
}

/** For so long a page may still open with what was read before a change. */
const OUTDATES_READS_MS = 300_000

const changes = createStore<ReadonlyMap<string, Change>>(new Map())

const isOutdated = ({ unsure, at }: Change) => unsure || Date.now() - at > OUTDATES_READS_MS

/** One follow or save shows the same wherever it stands, also while the service is being asked for it. */
export function useShownRelationship(
  kind: RelationshipKind,
  id: string,
  viewerId: string | undefined,
  initial: boolean,
) {
  const key = [viewerId, kind, id].join(':')
  const latest = () => changes.get().get(key)
  const change = useSyncExternalStore(changes.subscribe, latest, latest)
  const [first] = useState(initial)
  const [old] = useState(() => (change && isOutdated(change) ? change : null))
  const { on, asked } = change && change !== old ? change : { on: first, asked: false }
  return {
    on,
    asked,
    /** Tells at once what the last drawing may not know yet. */
    isAsked: () => latest()?.asked ?? false,
    isUnsure: () => latest()?.unsure ?? false,
    show(next: boolean, state: { asked?: boolean; unsure?: boolean } = {}) {
      const { asked: isAsked = false, unsure = false } = state
      changes.set(new Map(changes.get()).set(key, { on: next, asked: isAsked, unsure, at: Date.now() }))
    },
  }
}
