import { createContext, use, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { fieldFocus } from '@/platform/fieldFocus'
import type { CommentRoom, Writing } from '@/rules/comments/createCommentRoom'

/** Set around the comments beside a video. */
export const CommentRoomContext = createContext<CommentRoom | null>(null)

type Room = ReturnType<CommentRoom['get']>

/** Follows one figure of the room, and nothing else of it. */
export const useCommentRoom = <Figure extends number | boolean | string | null>(
  room: CommentRoom,
  figure: (now: Room) => Figure,
) => useSyncExternalStore(room.subscribe, () => figure(room.get()))

/** Knows whether somebody writes in a field, and has the page make room; `height` is that of the form around it. */
export function useRoomToWrite(writing: Writing) {
  const room = use(CommentRoomContext)
  const [writes, setWrites] = useState(false)
  const callOff = useRef(() => {})
  /** A field that goes while it has the focus tells nobody. */
  useEffect(() => () => room?.rest(writing), [room, writing])
  return {
    writes,
    begin(height?: number) {
      callOff.current()
      setWrites(true)
      room?.write(writing, height)
    },
    /** The form has another height. */
    resize(height: number) {
      if (writes) room?.write(writing, height)
    },
    end() {
      callOff.current = fieldFocus.whenLeft(() => {
        setWrites(false)
        room?.rest(writing)
      })
    },
  }
}
