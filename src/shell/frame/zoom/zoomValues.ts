import { makeMutable } from 'react-native-reanimated'

/** 1 while a flying card covers the poster of the page that it opens; all such posters hide meanwhile. */
export const posterVeil = makeMutable(0)

/** Opacity of the tabs: 0 while a page that grew out of a card covers them. */
export const underneath = makeMutable(1)

/** Each flight claims a value for itself, so that none can leave it behind or take it from another. */
function claims(onChange: (claimed: boolean) => void) {
  const holders = new Set<object>()
  return (holder: object, claimed: boolean) => {
    if (claimed === holders.has(holder)) return
    if (claimed) holders.add(holder)
    else holders.delete(holder)
    onChange(holders.size > 0)
  }
}

export const claimVeil = claims(claimed => posterVeil.set(claimed ? 1 : 0))
export const claimTabs = claims(claimed => underneath.set(claimed ? 0 : 1))
