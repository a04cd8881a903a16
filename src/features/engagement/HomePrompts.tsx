import { lazy, Suspense, useState, type ComponentType } from 'react'
import { useVorda } from '@/client/useVorda'
import { useFirstContentShown } from './firstContent'
import type { HomeSheetsProps } from './parts/HomeSheets'

/** They bring the library of state charts. A browser that has lost its connection does without them. */
const HomeSheets = lazy<ComponentType<HomeSheetsProps>>(() =>
  import('./parts/HomeSheets').then(
    sheets => ({ default: sheets.HomeSheets }),
    () => ({ default: () => null }),
  ),
)

/** The sheets that the home page brings up by itself, once it has something to show. */
export function HomePrompts({ started }: HomeSheetsProps) {
  const { viewer } = useVorda()
  const begun = useFirstContentShown()
  /** Guests are offered nothing. After the end of a session a sheet still goes as it came. */
  const [met, setMet] = useState(false)
  if (viewer && !met) setMet(true)
  return (
    begun &&
    met && (
      <Suspense>
        <HomeSheets started={started} />
      </Suspense>
    )
  )
}
