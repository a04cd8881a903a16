import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { Copy } from '@/design/pieces/Copy'
import { LiveText } from '@/design/pieces/LiveText'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { theme, web } from '@/design/theme'
import { device } from '@/platform/device'
import { updates } from '@/platform/updates'
import { updateCopy } from '@/rules/support/updateCopy'
import { UpdateButton } from '../parts/UpdateButton'
import { useAppUpdate } from '../parts/useAppUpdate'

const version = updates.runtimeVersion ?? device.appVersion ?? '—'
const build = device.buildVersion ? ` (${device.buildVersion})` : ''

/** Shows which version of the app runs, and checks for updates. */
export function AppUpdateScreen() {
  const { locale } = useVorda()
  const { state, safe, nativeBusy, check, apply } = useAppUpdate()
  const text = updateCopy(locale)
  const isApplying = state.status === 'applying'
  // While the update library starts, checks or downloads, `nativeBusy` is true and the page says "checking",
  // even during a download.
  const shownStatus = nativeBusy && !isApplying ? 'checking' : state.status
  const isBusy = shownStatus === 'checking' || shownStatus === 'downloading' || isApplying
  const [statusHeight, setStatusHeight] = useState(0)
  return (
    <Screen testID="app-update-screen">
      <Title>{text.title}</Title>
      <LabelledValue label={text.version}>{version + build}</LabelledValue>
      <LabelledValue label={text.update} testID="running-update-id">
        {updates.embedded ? text.embedded : (updates.updateId ?? '—')}
      </LabelledValue>
      {/* During a check or download, the button shows the status. This text is invisible then, but keeps its
          height, so that nothing moves. */}
      <LiveText
        testID="update-status"
        kind="state"
        onLayout={({ nativeEvent }) => {
          if (!isBusy) setStatusHeight(nativeEvent.layout.height)
        }}
        style={[styles.status, isBusy && [styles.unseen, { minHeight: statusHeight }]]}
      >
        {text[shownStatus]}
      </LiveText>
      {state.pending !== null && (
        <>
          <Copy>{safe ? text.detail : text.deferred}</Copy>
          <UpdateButton
            testID="settings-update-apply"
            disabled={isBusy || !safe}
            onPress={() => void apply()}
          >
            {isApplying ? text.applying : text.apply}
          </UpdateButton>
        </>
      )}
      <UpdateButton
        secondary
        testID="settings-update-check"
        disabled={isBusy || shownStatus === 'unavailable'}
        onPress={() => void check()}
      >
        {isBusy ? text[shownStatus] : text.check}
      </UpdateButton>
    </Screen>
  )
}

const LabelledValue = ({ label, testID, children }: { label: string; testID?: string; children: string }) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    <Text selectable testID={testID} style={styles.value}>
      {children}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  fact: { gap: theme.space[4] },
  label: { ...appText.label, color: web.text3 },
  value: { ...appText.body, color: web.text1 },
  status: { ...appText.body, color: web.text2 },
  unseen: { color: 'transparent' },
})
