import { useVorda } from '@/client/useVorda'
import { Session } from '@/design/pieces/Session'
import { web } from '@/design/theme'
import { ConsumerPage } from '@/frame/ConsumerPage'
import { GuestLibrary } from '../parts/GuestLibrary'
import { LibraryContent } from '../parts/LibraryContent'

/** The library tab, which the app calls "Collection". */
export function LibraryScreen() {
  const { ready, viewer, locale } = useVorda()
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
