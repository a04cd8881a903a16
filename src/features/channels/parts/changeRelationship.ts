import { ask } from '@/client/ask'
import { isListed } from '@/client/isListed'
import { sure } from '@/client/sure'
import type { RelationshipKind } from '@/rules/channels/relationshipWords'

export interface Wish {
  on: boolean
  viewerId: string
}

const SECTIONS = { follows: 'following', saves: 'saved' } as const

/** Whether the viewer's collection holds it. */
const isHeld = (kind: RelationshipKind, id: string, expectedViewer: string) =>
  isListed(
    offset =>
      ask<'libraryPage'>(`/api/me/library-page?section=${SECTIONS[kind]}&offset=${offset}&limit=100`, {
        expectedViewer,
      }),
    item => (item.kind === 'following' ? item.channel.id : item.work.id) === id,
  )

const write = async (kind: RelationshipKind, id: string, { on, viewerId: expectedViewer }: Wish) =>
  kind === 'follows'
    ? (await ask<'followCreator'>(`/api/me/follows/${id}`, { body: { followed: on }, expectedViewer }))
        .followed
    : (await ask<'saveWork'>(`/api/me/saves/${id}`, { body: { saved: on }, expectedViewer })).saved

/** Follows a channel or saves a series, or takes it back, and tells what the service holds then. */
export const changeRelationship = (kind: RelationshipKind, id: string, wish: Wish): Promise<boolean> =>
  sure(
    () => write(kind, id, wish),
    async () => ((await isHeld(kind, id, wish.viewerId)) === wish.on ? wish.on : null),
  )
