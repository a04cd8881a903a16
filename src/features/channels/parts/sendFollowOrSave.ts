import { askAs } from '@/client/ask'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

export interface FollowOrSaveRequest {
  on: boolean
  viewerId: string
}

/** Follows or unfollows a channel, or saves or removes a series. Returns the new state from the service. */
export async function sendFollowOrSave(
  kind: RelationshipKind,
  id: string,
  request: FollowOrSaveRequest,
): Promise<boolean> {
  const { on, viewerId } = request
  const ask = askAs(viewerId)
  const ifLost = 'sendAgain'
  if (kind === 'saves') {
    return (await ask<'saveWork'>(`/api/me/saves/${id}`, { body: { saved: on }, ifLost })).saved
  }
  return (await ask<'followCreator'>(`/api/me/follows/${id}`, { body: { followed: on }, ifLost })).followed
}
