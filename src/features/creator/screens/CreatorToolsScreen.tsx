import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { Session } from '@/design/pieces/Session'
import { web } from '@/design/theme'
import { creatorToolsPage } from '@/rules/creator/creatorToolsPage'
import { ConsumerPage } from '@/frame/ConsumerPage'
import { CreatorTools } from '../parts/CreatorTools'
import { CreatorCenterOnWebScreen } from './CreatorCenterOnWebScreen'

/**
 * Shows a page of the creators' website inside the app. For pages of the creator center, shows a button that
 * opens them in the browser.
 */
export function CreatorToolsScreen({ path }: { path: string | undefined }) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const page = creatorToolsPage(path, viewerId !== null)
  const destination = page.kind === 'center' ? '' : page.destination
  // The page that the viewer opened last, to return there after signing in.
  const [lastOpened, setLastOpened] = useState({ destination, path: destination })
  const currentPath = lastOpened.destination === destination ? lastOpened.path : destination

  if (page.kind === 'center') return <CreatorCenterOnWebScreen path={page.path} />
  if (page.kind === 'sign-in') {
    return (
      <ConsumerPage back testID="creator-tools-signin">
        <Session gutter={web.gutter} returnTo={`/creator-tools?path=${encodeURIComponent(currentPath)}`} />
      </ConsumerPage>
    )
  }
  // `CreatorTools` keeps its first viewer and language, so the key mounts it again when they change.
  return (
    <CreatorTools
      key={`${viewerId} ${locale} ${destination}`}
      destination={destination}
      viewerId={viewerId}
      onNavigate={openedPath => setLastOpened({ destination, path: openedPath })}
    />
  )
}
