import { createContext, use, useEffect, useSyncExternalStore } from 'react'
import type { CommentRoom, Writing } from '@/rules/comments/createCommentRoom'

/** Set around the comments beside a video. */
export const CommentRoomContext = createContext<CommentRoom | null>(null)

type Room = ReturnType<CommentRoom['get']>

/** Follows one figure of the room, and nothing else of it. */
export const useCommentRoom = <Figure extends number | boolean | string | null>(
  room: CommentRoom,
  figure: (now: Room) => Figure,
) => useSyncExternalStore(room.subscribe, () => figure(room.get()))

/** Has the page make room while somebody writes in a field; `height` is that of the form around it. */
export function useRoomToWrite(writing: Writing) {
  const room = use(CommentRoomContext)
  /** A field that goes while it has the focus tells nobody. */
  useEffect(() => () => room?.rest(writing), [room, writing])
  return {
    begin: (height?: number) => room?.write(writing, height),
    end: () => room?.rest(writing),
  }
}
