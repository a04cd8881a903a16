import { useState, useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

interface Change {
  on: boolean
  /** The service has been asked for it and has not answered yet. */
  asked: boolean
  /** What the page had read when the answer was lost: the service may hold the other, and the next reading tells. */
  doubted: boolean | null
  at: number
}

/** For so long a page may still open with what was read before a change. */
const OUTDATES_READS_MS = 300_000

const changes = createStore<ReadonlyMap<string, Change>>(new Map())

const isOutdated = ({ doubted, at }: Change) => doubted !== null || Date.now() - at > OUTDATES_READS_MS

/** One follow or save shows the same wherever it stands, also while the service is being asked for it. */
export function useShownRelationship(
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
  const held = change && change !== old ? change : { on: first, asked: false, doubted: null }
  return {
    on: held.doubted === null || held.doubted === read ? held.on : read,
    asked: held.asked,
    /** Tells at once what the last drawing may not know yet. */
    isAsked: () => latest()?.asked ?? false,
    show(on: boolean, { asked = false, lost = false } = {}) {
      const next = { on, asked, doubted: lost ? read : null, at: Date.now() }
      changes.set(new Map(changes.get()).set(key, next))
    },
  }
}
