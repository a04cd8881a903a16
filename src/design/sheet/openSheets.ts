/** When each was opened, in their order. */
const open = new Set<number>()
let opened = 0

/** The sheets that lie over the whole app. What goes on by itself below them waits. */
export const openSheets = {
  /** The answer takes it off again. */
  add(): () => void {
    const sheet = ++opened
    open.add(sheet)
    return () => void open.delete(sheet)
  },
  any: () => open.size > 0,
  /** How many have been opened so far. */
  soFar: () => opened,
  /** Whether one is open that was not there yet after so many. */
  anySince: (count: number) => [...open].some(sheet => sheet > count),
}
