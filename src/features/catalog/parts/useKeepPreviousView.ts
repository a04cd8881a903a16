import { useState } from 'react'

/**
 * Returns the last `view` while the next one loads, so that no empty page flashes between results. Objects in
 * `view` have to be memoized, otherwise each render would cause another one.
 */
export function useKeepPreviousView<View extends Readonly<Record<string, unknown>>>(
  view: View,
  isLoading: boolean,
): View {
  const [lastView, setLastView] = useState(view)
  if (isLoading) return lastView
  if (Object.entries(view).some(([name, value]) => !Object.is(lastView[name], value))) setLastView(view)
  return view
}
