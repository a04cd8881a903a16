import { useState } from 'react'

/**
 * What was last shown, as long as what follows it is on its way: results replace results, and no empty page
 * flashes up between them. The values must stay the same between renders unless they mean something else.
 */
export function useLastShown<View extends Readonly<Record<string, unknown>>>(
  view: View,
  isLoading: boolean,
): View {
  const [shown, setShown] = useState(view)
  if (isLoading) return shown
  if (Object.entries(view).some(([name, value]) => !Object.is(shown[name], value))) setShown(view)
  return view
}
