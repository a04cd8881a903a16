import { lazy, Suspense, useState, type ComponentType } from 'react'
import { useVorda } from '@/client/useVorda'
import { useFirstContentShown } from './firstContent'
import type { HomePromptSheetsProps } from './parts/HomePromptSheets'

/**
 * Loaded separately, because only these sheets need the state machine library. If loading fails, the home
 * page shows no sheets.
 */
const HomeSheets = lazy<ComponentType<HomePromptSheetsProps>>(() =>
  import('./parts/HomePromptSheets').then(
    sheets => ({ default: sheets.HomePromptSheets }),
    () => ({ default: () => null }),
  ),
)

/**
 * The sheets that open automatically on the home page, once the app has shown content. `started` is the
 * episode that the viewer watched last.
 */
export function HomePrompts({ started }: HomePromptSheetsProps) {
  const { viewer } = useVorda()
  const firstContentShown = useFirstContentShown()
  // Guests get no sheets. After a sign-out, the sheets stay mounted, so that an open one can slide out.
  const [hadViewer, setHadViewer] = useState(false)
  if (viewer && !hadViewer) setHadViewer(true)
  return (
    firstContentShown &&
    hadViewer && (
      <Suspense>
        <HomeSheets started={started} />
      </Suspense>
    )
  )
}
