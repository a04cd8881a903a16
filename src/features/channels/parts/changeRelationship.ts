import { askAs } from '@/client/ask'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

export interface Wish {
  on: boolean
  viewerId: string
}

/** Follows a channel or saves a series, or takes it back, and tells what the service holds then. */
export async function changeRelationship(kind: RelationshipKind, id: string, wish: Wish): Promise<boolean> {
  const { on, viewerId } = wish
  const ask = askAs(viewerId)
  const ifLost = 'sendAgain'
  if (kind === 'saves') {
    return (await ask<'saveWork'>(`/api/me/saves/${id}`, { body: { saved: on }, ifLost })).saved
  }
  return (await ask<'followCreator'>(`/api/me/follows/${id}`, { body: { followed: on }, ifLost })).followed
}
