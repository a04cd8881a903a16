import { ask } from '@/client/ask'
import { isListed } from '@/client/isListed'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

export interface Wish {
  on: boolean
  viewerId: string
}

const SECTIONS = { follows: 'following', saves: 'saved' } as const

/** Whether the viewer's collection holds it. */
export const isHeld = (kind: RelationshipKind, id: string, expectedViewer: string) =>
  isListed(
    offset =>
      ask<'libraryPage'>(`/api/me/library-page?section=${SECTIONS[kind]}&offset=${offset}&limit=100`, {
        expectedViewer,
      }),
    item => (item.kind === 'following' ? item.channel.id : item.work.id) === id,
  )

/** Follows a channel or saves a series, or takes it back, and tells what the service holds then. */
export async function changeRelationship(kind: RelationshipKind, id: string, wish: Wish): Promise<boolean> {
  const { on, viewerId: expectedViewer } = wish
  const ifLost = 'sendAgain'
  if (kind === 'saves') {
    const body = { saved: on }
    return (await ask<'saveWork'>(`/api/me/saves/${id}`, { body, expectedViewer, ifLost })).saved
  }
  const body = { followed: on }
  return (await ask<'followCreator'>(`/api/me/follows/${id}`, { body, expectedViewer, ifLost })).followed
}
