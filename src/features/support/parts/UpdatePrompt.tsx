import { useSyncExternalStore } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { theme } from '@/design/theme'
import { miniPlayer } from '@/rules/playback/miniPlayer'
import { updateCopy } from '@/rules/support/updateCopy'
import { useVersionGate } from './AppVersionGate'
import { UpdateButton } from './UpdateButton'
import { UpdateDialog } from './UpdateDialog'
import { useAppUpdate } from './useAppUpdate'

/** Offers to restart the app with a downloaded update, unless that would interrupt the viewer. */
export function UpdatePrompt() {
  const { locale } = useVorda()
  const { state, controller, path, safe, apply } = useAppUpdate()
  const { status, pending, dismissed, hydrated } = state
  // A restart would end an episode in the mini player.
  const isWatching = useSyncExternalStore(miniPlayer.subscribe, miniPlayer.get, miniPlayer.get) !== null
  const isDue = hydrated && pending !== null && pending !== dismissed
  // The dialog about a new version in the app store is more important, so this prompt is hidden meanwhile.
  const isVersionDialogOpen = useVersionGate().isDialogOpen
  // The page "/app-update" has its own button for the restart.
  const visible = safe && !isWatching && !isVersionDialogOpen && path !== '/app-update' && isDue
  const text = updateCopy(locale)
  // The buttons share a row if their labels fit.
  const buttonLayout = { flexGrow: 1, flexBasis: 120 * useWindowDimensions().fontScale }
  const isApplying = status === 'applying'
  return (
    <UpdateDialog
      visible={visible}
      testID="update-ready-modal"
      title={text.ready}
      body={status === 'error' ? text.error : text.detail}
      onBack={controller.dismiss}
    >
      <View style={styles.buttons}>
        <UpdateButton
          secondary
          testID="update-later"
          disabled={isApplying}
          layout={buttonLayout}
          onPress={controller.dismiss}
        >
          {text.later}
        </UpdateButton>
        <UpdateButton
          testID="update-apply"
          disabled={isApplying || !safe}
          layout={buttonLayout}
          onPress={() => void apply()}
        >
          {isApplying ? text.applying : text.apply}
        </UpdateButton>
      </View>
    </UpdateDialog>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
})
