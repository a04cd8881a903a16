import { useVorda } from '@/client/useVorda'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { Screen } from '@/design/screen/Screen'
import type { SupportOrigin } from '@/rules/wallet/supportPrefill'
import { HelpCenter } from '../parts/HelpCenter'
import { PublicSupport } from '../parts/PublicSupport'
import { SupportThread } from '../parts/SupportThread'

interface SupportScreenProps {
  /** Of a case; without one it is the help center. */
  id?: string
  sent?: boolean
  from?: SupportOrigin | null
}

export const SupportScreen = (props: SupportScreenProps) => (
  <Screen testID="support-screen">
    <Support {...props} />
  </Screen>
)

/** Another viewer or another case begins anew, with nothing of what was typed before. */
function Support({ id, sent = false, from = null }: SupportScreenProps) {
  const { ready, viewer } = useVorda()
  if (!ready) return <LoadingSpinner />
  if (!viewer) return <PublicSupport caseId={id ?? null} />
  if (id === undefined) return <HelpCenter key={viewer.id} viewerId={viewer.id} />
  return <SupportThread key={`${viewer.id} ${id}`} id={id} viewerId={viewer.id} sent={sent} from={from} />
}
