import { openSheets } from '../sheet/openSheets'
import { navigationCount } from './topPage'

/**
 * For whatever waits for an answer. Called as the wait begins, it gives what runs the next step: that leads on, to a
 * page, a sheet or out of the app, and so it is taken only by a viewer who is still where they were. The other one is
 * for those who have gone on.
 */
export function rememberPage() {
  const moves = navigationCount()
  const sheets = openSheets.soFar()
  return function runIfStillHere(ifStillHere?: () => void, ifMovedOn?: () => void): void {
    const isHere = moves === navigationCount() && !openSheets.anySince(sheets)
    if (isHere) ifStillHere?.()
    else ifMovedOn?.()
  }
}
