/** Open sheets by their number, in the order of opening. `covers` is true for a sheet over the whole app. */
const open = new Map<number, { covers: boolean }>()
let opened = 0

export const sheetRegistry = {
  /** Registers an open sheet. Returns the function that removes it. */
  add(how: { covers: boolean }): () => void {
    const sheet = ++opened
    open.set(sheet, how)
    return () => void open.delete(sheet)
  },
  /** Returns whether a sheet covers the whole app, so that autoplay below it has to wait. */
  anyCoversApp: () => [...open.values()].some(({ covers }) => covers),
  /** Returns how many sheets have been opened so far. */
  openedCount: () => opened,
  /** Returns whether a sheet is open that was opened after `openedCount` returned `count`. */
  anyOpenedSince: (count: number) => [...open.keys()].some(sheet => sheet > count),
}
