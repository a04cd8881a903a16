import { useVorda } from '@/client/useVorda'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { Screen } from '@/design/screen/Screen'
import type { SupportOrigin } from '@/rules/wallet/supportPrefill'
import { HelpCenter } from '../parts/HelpCenter'
import { PublicSupport } from '../parts/PublicSupport'
import { SupportThread } from '../parts/SupportThread'

interface SupportScreenProps {
  /** Id of the case to show. Without it, the help center is shown. */
  id?: string
  sent?: boolean
  from?: SupportOrigin | null
}

export const SupportScreen = (props: SupportScreenProps) => (
  <Screen testID="support-screen">
    <Support {...props} />
  </Screen>
)

function Support({ id, sent = false, from = null }: SupportScreenProps) {
  const { ready, viewer } = useVorda()
  if (!ready) return <LoadingSpinner />
  if (!viewer) return <PublicSupport caseId={id ?? null} />
  // Each `key` resets the page when another viewer signs in or another case is opened.
  if (id === undefined) return <HelpCenter key={viewer.id} viewerId={viewer.id} />
  return <SupportThread key={`${viewer.id} ${id}`} id={id} viewerId={viewer.id} sent={sent} from={from} />
}
