import { makeMutable } from 'react-native-reanimated'

/** 1 while a flying card covers the poster of the page that it opens; all such posters hide meanwhile. */
export const posterVeil = makeMutable(0)

/** The place of the uppermost page that grew out of a card and covers all tabs that came before it, or 0. */
export const coveredBelow = makeMutable(0)

let places = 0
/** Pages take one as they come, so that each knows which others lie below it. */
export const nextPageLevel = () => ++places

/** Each flight claims a value for itself, so that none can leave it behind or take it from another. */
function claims<Holder>(onChange: (holders: ReadonlySet<Holder>) => void) {
  const holders = new Set<Holder>()
  return (holder: Holder, claimed: boolean) => {
    if (claimed === holders.has(holder)) return
    if (claimed) holders.add(holder)
    else holders.delete(holder)
    onChange(holders)
  }
}

export const claimVeil = claims<object>(flights => posterVeil.set(flights.size ? 1 : 0))
export const claimTabs = claims<number>(covering => coveredBelow.set(Math.max(0, ...covering)))
