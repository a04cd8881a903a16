/** Open sheets by their number, in the order of opening. `covers` is true for a sheet over the whole app. */
const openSheets = new Map<number, { covers: boolean }>()
let openedTotal = 0

export const sheetRegistry = {
  /** Registers an open sheet. Returns the function that removes it. */
  add(sheet: { covers: boolean }): () => void {
    const number = ++openedTotal
    openSheets.set(number, sheet)
    return () => void openSheets.delete(number)
  },
  /** Returns whether a sheet covers the whole app, so that autoplay below it has to wait. */
  anyCoversApp: () => [...openSheets.values()].some(({ covers }) => covers),
  /** Returns how many sheets have been opened so far. */
  openedCount: () => openedTotal,
  /** Returns whether a sheet is open that was opened after `openedCount` returned `count`. */
  anyOpenedSince: (count: number) => [...openSheets.keys()].some(number => number > count),
}
