import { lazy, Suspense, useState, type ComponentType } from 'react'
import { useVorda } from '@/client/useVorda'
import { useFirstContentShown } from './firstContent'
import type { HomeSheetsProps } from './parts/HomeSheets'

/**
 * Loaded separately, because only these sheets need the state machine library. If loading fails, the home
 * page shows no sheets.
 */
const HomeSheets = lazy<ComponentType<HomeSheetsProps>>(() =>
  import('./parts/HomeSheets').then(
    sheets => ({ default: sheets.HomeSheets }),
    () => ({ default: () => null }),
  ),
)

/** The sheets that open automatically on the home page, after its first content has loaded. */
export function HomePrompts({ started }: HomeSheetsProps) {
  const { viewer } = useVorda()
  const begun = useFirstContentShown()
  /** Guests get no sheets. After a sign-out, the sheets stay mounted, so that an open one can slide out. */
  const [hadViewer, setHadViewer] = useState(false)
  if (viewer && !hadViewer) setHadViewer(true)
  return (
    begun &&
    hadViewer && (
      <Suspense>
        <HomeSheets started={started} />
      </Suspense>
    )
  )
}
