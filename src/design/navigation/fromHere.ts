import { openSheets } from '../sheet/openSheets'
import { movesSoFar } from './topPage'

/**
 * For whatever waits for an answer. Called as the wait begins, it gives what runs the next step: that leads on, to a
 * page, a sheet or out of the app, and so it is taken only by a viewer who is still where they were. The other one is
 * for those who have gone on.
 */
export function fromHere() {
  const moves = movesSoFar()
  const sheets = openSheets.soFar()
  return function leadOn(lead?: () => void, elsewhere?: () => void): void {
    const isHere = moves === movesSoFar() && !openSheets.anySince(sheets)
    if (isHere) lead?.()
    else elsewhere?.()
  }
}
