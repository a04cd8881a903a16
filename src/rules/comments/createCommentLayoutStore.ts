import { createStore } from '../createStore'

/** Heights in points, 0 until they are measured. */
interface Heights {
  /** The page that a video and its comments share. */
  page: number
  /** What the sheet holds above its list. */
  head: number
  /** What the list holds above its first comment. */
  above: number
  /** The first comment, with five lines of its text. */
  first: number
  /** The field for a new comment, while nobody writes in it. */
  composer: number
  /** What the comments needed that were measured last: those of the next video need about as much. */
  usual: number
}

/** Somebody writes a comment, or changes one in the list. */
export type Writing = 'comment' | 'change'

interface RoomNow extends Heights {
  writing: Writing | null
  /** The height of what is being written in. */
  field: number
}

/** Between the first comment and what stands around it. */
const GAPS = 32

let usual = 0

/** How much room the comments beside a video need. They tell it themselves, and the page shares its height by it. */
export function createCommentLayoutStore() {
  const { get, set, subscribe } = createStore<RoomNow>({
    page: 0,
    head: 0,
    above: 0,
    first: 0,
    composer: 0,
    usual,
    writing: null,
    field: 0,
  })
  function change(changes: Partial<RoomNow>) {
    set({ ...get(), ...changes })
    usual = neededHeight(get())
  }
  return {
    get,
    subscribe,
    measure: (part: Exclude<keyof Heights, 'composer' | 'usual'>, height: number) =>
      change({ [part]: height }),
    /** It grows with what is written in it, and the page must not move for that. */
    measureComposer: (height: number) =>
      change(get().writing === 'comment' ? { field: height } : { composer: height }),
    write: (writing: Writing, field = get().composer) => change({ writing, field }),
    /** Whoever has gone on to another field writes there already. */
    rest(writing: Writing) {
      if (get().writing === writing) change({ writing: null })
    },
  }
}

export type CommentLayoutStore = ReturnType<typeof createCommentLayoutStore>

/** The height in which the first comment can be read and answered; 0 until there has been one. */
export const neededHeight = ({ head, above, first, composer, usual: before }: Heights): number =>
  first ? head + above + first + composer + GAPS : before
