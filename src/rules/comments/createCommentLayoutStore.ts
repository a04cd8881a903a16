import { createStore } from '../createStore'

/** Heights in points, 0 until they are measured. */
interface Heights {
  /** The page with the video and its comments. */
  page: number
  /** The part of the sheet above its list. */
  head: number
  /** The part of the list above its first comment. */
  aboveFirst: number
  /** The height that the first comment needs to show five lines of text, however long its text is. */
  first: number
  /** The field for a new comment while it is not in use. */
  composer: number
  /** The height that the previous video's comments needed. Used until the new comments are measured. */
  previousHeight: number
}

/** Whether the viewer writes a new comment or edits an existing one. */
export type WritingMode = 'comment' | 'change'

interface CommentLayoutState extends Heights {
  writing: WritingMode | null
  /** The height of the text field that the viewer is writing in. */
  field: number
}

/** The total space around the first comment. */
const GAPS = 32

/** The height that the comments of the latest video needed. */
let previousHeight = 0

/**
 * Measures the height that the comments need, so that the page can divide its height between the video and
 * the comments.
 */
export function createCommentLayoutStore() {
  const { get, set, subscribe } = createStore<CommentLayoutState>({
    page: 0,
    head: 0,
    aboveFirst: 0,
    first: 0,
    composer: 0,
    previousHeight,
    writing: null,
    field: 0,
  })
  function update(changes: Partial<CommentLayoutState>) {
    set({ ...get(), ...changes })
    // The comments of the next video start with this height.
    previousHeight = requiredCommentsHeight(get())
  }
  return {
    get,
    subscribe,
    measure: (part: Exclude<keyof Heights, 'composer' | 'previousHeight'>, height: number) =>
      update({ [part]: height }),
    /**
     * Stores the height of the field for a new comment. While the viewer writes in it, only `field` changes,
     * because a larger `composer` would take more space from the video.
     */
    measureComposer: (height: number) =>
      update(get().writing === 'comment' ? { field: height } : { composer: height }),
    write: (writing: WritingMode, field = get().composer) => update({ writing, field }),
    /** Ends the writing, unless the viewer has already moved on to another field. */
    stopWriting(writing: WritingMode) {
      if (get().writing === writing) update({ writing: null })
    },
  }
}

export type CommentLayoutStore = ReturnType<typeof createCommentLayoutStore>

/**
 * Returns the height needed to read the first comment and write a reply. Until the comment is measured,
 * returns the height that the previous video's comments needed.
 */
export const requiredCommentsHeight = ({
  head,
  aboveFirst,
  first,
  composer,
  previousHeight: previousVideoHeight,
}: Heights): number => (first ? head + aboveFirst + first + composer + GAPS : previousVideoHeight)
