import { sheetRegistry } from '../sheet/sheetRegistry'
import { navigationCount } from './topPage'

/**
 * Call before waiting for a response that is to open a page, a sheet or another app. The returned function
 * runs `ifStillHere` if the viewer has opened no other page or sheet since, otherwise `ifMovedOn`.
 */
export function rememberPage() {
  const navigationsBefore = navigationCount()
  const sheetsBefore = sheetRegistry.openedCount()
  return function runIfStillHere(ifStillHere?: () => void, ifMovedOn?: () => void): void {
    const isHere = navigationsBefore === navigationCount() && !sheetRegistry.anyOpenedSince(sheetsBefore)
    if (isHere) ifStillHere?.()
    else ifMovedOn?.()
  }
}
