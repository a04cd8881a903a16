import { useRefreshMarkedOnFocus } from '@/client/load/useRefreshMarkedOnFocus'
import { useVorda } from '@/client/useVorda'
import { Session } from '@/design/pieces/Session'
import { web } from '@/design/theme'
import { ConsumerPage } from '@/shell/frame/ConsumerPage'
import { GuestLibrary } from '../parts/GuestLibrary'
import { LibraryContent } from '../parts/LibraryContent'

/** The collection tab. */
export function LibraryScreen() {
  const { ready, viewer, locale } = useVorda()
  /** What was followed or saved a moment ago is expected here. */
  useRefreshMarkedOnFocus()
  return (
    <ConsumerPage>
      {ready && !viewer ? (
        <GuestLibrary />
      ) : (
        <Session gutter={web.gutter}>
          <LibraryContent key={locale} />
        </Session>
      )}
    </ConsumerPage>
  )
}
