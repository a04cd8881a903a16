import { useVorda } from '@/client/useVorda'
import { appSpace } from '@/design/appStyles'
import { Session } from '@/design/pieces/Session'
import { ConsumerPage } from '@/shell/frame/ConsumerPage'
import { GuestLibrary } from '../parts/library/GuestLibrary'
import { LibraryContent } from '../parts/library/LibraryContent'

/** The collection tab. */
export function LibraryScreen() {
  const { ready, viewer, locale } = useVorda()
  return (
    <ConsumerPage>
      {ready && !viewer ? (
        <GuestLibrary />
      ) : (
        <Session gutter={appSpace.gutter}>
          <LibraryContent key={locale} />
        </Session>
      )}
    </ConsumerPage>
  )
}
