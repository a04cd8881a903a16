/** When each was opened, in their order, and whether it lies over the whole app. */
const open = new Map<number, { covers: boolean }>()
let opened = 0

export const openSheets = {
  /** The answer takes it off again. */
  add(how: { covers: boolean }): () => void {
    const sheet = ++opened
    open.set(sheet, how)
    return () => void open.delete(sheet)
  },
  /** Whether one lies over the whole app. What goes on by itself below it waits. */
  anyCovers: () => [...open.values()].some(({ covers }) => covers),
  /** How many have been opened so far. */
  soFar: () => opened,
  /** Whether one is open that was not there yet after so many. */
  anySince: (count: number) => [...open.keys()].some(sheet => sheet > count),
}
