import { useState, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

interface Change {
  on: boolean
  /** The service has been asked for it and has not answered yet. */
  asked: boolean
  at: number
}

/** For so long a page may still open with what was read before a change. */
const OUTDATES_READS_MS = 300_000

const changes = createStore<ReadonlyMap<string, Change>>(new Map())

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
  const [old] = useState(() => (change && Date.now() - change.at > OUTDATES_READS_MS ? change : null))
  const { on, asked } = change && change !== old ? change : { on: first, asked: false }
  return {
    on,
    asked,
    /** Tells at once what the last drawing may not know yet. */
    isAsked: () => latest()?.asked ?? false,
    show(next: boolean, isAsked = false) {
      changes.set(new Map(changes.get()).set(key, { on: next, asked: isAsked, at: Date.now() }))
    },
  }
}
