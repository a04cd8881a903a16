import { useState } from 'react'

/**
 * Returns the last `view` while the next one loads, so that no empty page flashes between results. Objects in
 * `view` have to be memoized, otherwise each render would cause another one.
 */
export function useKeepPreviousView<View extends Readonly<Record<string, unknown>>>(
  view: View,
  isLoading: boolean,
): View {
  const [shown, setShown] = useState(view)
  if (isLoading) return shown
  if (Object.entries(view).some(([name, value]) => !Object.is(shown[name], value))) setShown(view)
  return view
}
