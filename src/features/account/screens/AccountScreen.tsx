import { useState } from 'react'
import { View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KListRow } from '@/design/kit/KListRow'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { AppAnalyticsPrefs } from '@/features/attribution/AppAnalyticsPrefs'
import { useDeviceMmp } from '@/features/attribution/useDeviceMmp'
import { AccountPanel } from '../parts/AccountPanel'
import { NoticeList } from '../parts/NoticeList'
import { Section } from '../parts/settingsLayout'
import { SettingsTabs, type SettingsTab } from '../parts/SettingsTabs'
import { ProfileSheet } from '../ProfileSheet'

/** The settings. `asked` names the tab that the address asks for. */
export function AccountScreen({ asked }: { asked?: string }) {
  const { viewer, locale } = useVorda()
  const { live } = useDeviceMmp()
  const [tab, setTab] = useState<SettingsTab>(asked === 'notices' ? 'notices' : 'account')
  const [lastAsked, setLastAsked] = useState(asked)
  /** Whose profile is being edited; it closes when they are gone. */
  const [editing, setEditing] = useState<string | null>(null)
  if (lastAsked !== asked) {
    setLastAsked(asked)
    if (asked === 'notices') setTab('notices')
  }
  return (
    <Screen testID="account-screen">
      <Title>{message(locale, 'settings.title')}</Title>
      <SettingsTabs tab={tab} onChange={setTab} />
      {tab === 'notices' ? (
        <NoticeList />
      ) : (
        <View>
          <Session>
            {viewer && <AccountPanel viewer={viewer} onEditProfile={() => setEditing(viewer.id)} />}
          </Session>
          {/* Who has not signed in is measured as well, and may refuse it. */}
          {!viewer && live && (
            <Section>
              <AppAnalyticsPrefs />
            </Section>
          )}
          <Section title={message(locale, 'settings.appUpdates')} last>
            <KListRow
              testID="account-update-link"
              label={message(locale, 'settings.checkUpdates')}
              href="/app-update"
            />
          </Section>
        </View>
      )}
      <ProfileSheet visible={editing !== null && editing === viewer?.id} onClose={() => setEditing(null)} />
    </Screen>
  )
}
