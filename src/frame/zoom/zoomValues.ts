import { makeMutable } from 'react-native-reanimated'

/** 1 while a card flies to the poster of the page that it opens. All such posters are hidden meanwhile. */
export const posterVeil = makeMutable(0)

/**
 * The `nextPageLevel` of the topmost page that has opened out of a card, or 0 without such a page. The tabs
 * below that page are hidden.
 */
export const topZoomPageLevel = makeMutable(0)

let places = 0
/** Returns a higher number for each new page, so that a page can tell which ones are below it. */
export const nextPageLevel = () => ++places

/**
 * Returns a function with which several pages can turn the same thing on. It stays on until all of them have
 * turned it off.
 */
function claims<Holder>(onChange: (holders: ReadonlySet<Holder>) => void) {
  const holders = new Set<Holder>()
  return (holder: Holder, claimed: boolean) => {
    if (claimed === holders.has(holder)) return
    if (claimed) holders.add(holder)
    else holders.delete(holder)
    onChange(holders)
  }
}

export const setPostersHidden = claims<object>(flights => posterVeil.set(flights.size ? 1 : 0))
export const setTabsCovered = claims<number>(covering => topZoomPageLevel.set(Math.max(0, ...covering)))
