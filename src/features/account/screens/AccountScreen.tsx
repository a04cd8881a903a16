import { useState } from 'react'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useAdultVerification } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KListRow } from '@/design/kit/KListRow'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { Reveal } from '@/design/skeleton/Reveal'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { AppAnalyticsPrefs } from '@/features/attribution/AppAnalyticsPrefs'
import { useDeviceMmp } from '@/features/attribution/useDeviceMmp'
import { useMarkFirstContentShown } from '@/features/engagement/firstContent'
import { AccountPanel } from '../parts/AccountPanel'
import { NoticeList } from '../parts/NoticeList'
import { SettingsSection } from '../parts/settingsLayout'
import { SettingsTabs, type SettingsTabName } from '../parts/SettingsTabs'
import { ProfileSheet } from '../ProfileSheet'
import { useNotificationSettingsReads } from '../useNotificationSettingsReads'

/** True once the account tab's settings have loaded or failed, or after 1.5 seconds. */
function useSettingsLoaded() {
  const { viewer, ready } = useVorda()
  const age = useAdultVerification(viewer !== null)
  const reads = [
    ...useNotificationSettingsReads(),
    // The state of the age verification reloads at each visit. The page waits only for the first load,
    // because after that the old state stays visible.
    { loading: age.loading && age.data === null },
    useRead<'commentTranslationPreference'>(viewer && '/api/beta/comment-translation-preference'),
  ]
  // The id of the viewer, empty for a guest. Undefined until the app knows who is signed in.
  const subject = ready ? (viewer?.id ?? '') : undefined
  return useRequestsSettled(reads, subject)
}

/** The settings. `requestedTab` is the tab that the URL names. */
export function AccountScreen({ requestedTab }: { requestedTab?: string }) {
  const { viewer, locale } = useVorda()
  // Otherwise, the notification settings would load late when the app opens on this page.
  useMarkFirstContentShown()
  const settingsLoaded = useSettingsLoaded()
  const { live: canMeasure } = useDeviceMmp()
  const [tab, setTab] = useState<SettingsTabName>(requestedTab === 'notices' ? 'notices' : 'account')
  const [lastRequestedTab, setLastRequestedTab] = useState(requestedTab)
  // Id of the viewer whose profile sheet is open. It no longer matches after a sign-out, so the sheet closes.
  const [editingViewerId, setEditingViewerId] = useState<string | null>(null)
  // A link may request the notices while this page is already open.
  if (lastRequestedTab !== requestedTab) {
    setLastRequestedTab(requestedTab)
    if (requestedTab === 'notices') setTab('notices')
  }
  return (
    <Screen testID="account-screen">
      <Title>{message(locale, 'settings.title')}</Title>
      <SettingsTabs tab={tab} onChange={setTab} />
      {tab === 'notices' ? (
        <NoticeList />
      ) : (
        <Reveal ready={settingsLoaded} skeleton={<RowsSkeleton count={8} thumb={0} padded={false} />}>
          <Session>
            {viewer && <AccountPanel viewer={viewer} onEditProfile={() => setEditingViewerId(viewer.id)} />}
          </Session>
          {/* The app measures the visits of guests too, and they can turn that off here. */}
          {!viewer && canMeasure && (
            <SettingsSection>
              <AppAnalyticsPrefs />
            </SettingsSection>
          )}
          <SettingsSection title={message(locale, 'settings.appUpdates')} last>
            <KListRow
              testID="account-update-link"
              label={message(locale, 'settings.checkUpdates')}
              href="/app-update"
            />
          </SettingsSection>
        </Reveal>
      )}
      <ProfileSheet
        visible={editingViewerId !== null && editingViewerId === viewer?.id}
        onClose={() => setEditingViewerId(null)}
      />
    </Screen>
  )
}
