import { makeMutable } from 'react-native-reanimated'

/** 1 while a card flies to the poster of the page that it opens. All such posters are hidden meanwhile. */
export const posterVeil = makeMutable(0)

/**
 * Level of the topmost page that has opened out of a card, as returned by `nextPageLevel`. 0 without such a
 * page. The tabs below that page are hidden.
 */
export const topZoomPageLevel = makeMutable(0)

let lastLevel = 0
/** Returns a higher number for each new page, so that a page can tell which ones are below it. */
export const nextPageLevel = () => ++lastLevel

/**
 * Lets several pages share one effect, such as hidden posters. The returned function adds a page to a set or
 * removes it, and `onChange` receives the changed set.
 */
function createClaims<Holder>(onChange: (holders: ReadonlySet<Holder>) => void) {
  const holders = new Set<Holder>()
  return (holder: Holder, isClaimed: boolean) => {
    if (isClaimed === holders.has(holder)) return
    if (isClaimed) holders.add(holder)
    else holders.delete(holder)
    onChange(holders)
  }
}

export const setPostersHidden = createClaims<object>(animations => posterVeil.set(animations.size ? 1 : 0))
export const setTabsCovered = createClaims<number>(levels => topZoomPageLevel.set(Math.max(0, ...levels)))
