import { useEffect, useSyncExternalStore } from 'react'
import { publicWebUrl } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { KTextButton } from '@/design/kit/KTextButton'
import { theme } from '@/design/theme'
import { links } from '@/platform/links'
import { secureStore } from '@/platform/secureStore'
import { updates } from '@/platform/updates'
import { createStore } from '@/rules/createStore'
import { versionGateCopy } from '@/rules/support/versionGateCopy'
import { localDay, platformPolicy, recommendDue, versionVerdict } from '@/rules/support/versionVerdict'
import { UpdateButton } from './UpdateButton'
import { UpdateDialog } from './UpdateDialog'

const SHOWN_KEY = 'vorda.version.recommend.shown'

const openUrl = (page: string) => void links.open(page).catch(() => {}) // the dialog stays open, so the viewer can try again

/** Null if the build has no version. */
export const installedAppVersion = () => updates.runtimeVersion

/** True while a newer version is being recommended. */
const recommendationOpen = createStore(false)

/** Returns whether the app should or must be updated, and whether the dialog about this is open. */
export function useVersionGate() {
  const { config } = useVorda()
  // The app runs on Android and in browsers, which follow Android's policy.
  const verdict = versionVerdict(installedAppVersion(), platformPolicy(config, 'android'))
  const isRecommending = useSyncExternalStore(
    recommendationOpen.subscribe,
    recommendationOpen.get,
    recommendationOpen.get,
  )
  return {
    verdict,
    isDialogOpen: verdict.kind === 'block' || (verdict.kind === 'recommend' && isRecommending),
  }
}

/** Blocks an unsupported version, and recommends a newer version once a day. */
export function AppVersionGate() {
  const { locale } = useVorda()
  const { verdict, isDialogOpen } = useVersionGate()
  const { kind } = verdict

  useEffect(() => {
    if (kind !== 'recommend') return
    let isCurrent = true
    const today = localDay(new Date())
    const showIfDue = (lastShownDay: string | null) => {
      if (!isCurrent || !recommendDue(lastShownDay, today)) return
      recommendationOpen.set(true)
      secureStore.setItemAsync(SHOWN_KEY, today).catch(() => {}) // if this fails, the dialog shows again today
    }
    secureStore.getItemAsync(SHOWN_KEY).then(showIfDue, () => showIfDue(null))
    return () => {
      isCurrent = false
      recommendationOpen.set(false)
    }
  }, [kind])

  if (verdict.kind === 'none') return null
  const { storeUrl } = verdict
  const text = versionGateCopy(locale)
  const isBlocked = kind === 'block'
  const dismiss = () => recommendationOpen.set(false)
  const supportUrl = publicWebUrl('/support')
  return (
    <UpdateDialog
      visible={isDialogOpen}
      testID={isBlocked ? 'version-block' : 'version-recommend'}
      title={isBlocked ? text.blockTitle : text.recommendTitle}
      body={isBlocked ? text.blockBody : text.recommendBody}
      onBack={isBlocked ? ignoreBackButton : dismiss}
    >
      <UpdateButton testID="version-update" onPress={() => openUrl(storeUrl)}>
        {text.update}
      </UpdateButton>
      {isBlocked ? (
        <KTextButton
          testID="version-support"
          underline
          accessibilityRole="link"
          layout={SECOND_BUTTON_LAYOUT}
          onPress={() => supportUrl && openUrl(supportUrl)}
        >
          {text.support}
        </KTextButton>
      ) : (
        <KTextButton testID="version-later" layout={SECOND_BUTTON_LAYOUT} onPress={dismiss}>
          {text.later}
        </KTextButton>
      )}
    </UpdateDialog>
  )
}

/** The back button does not close the dialog of a blocked version. */
const ignoreBackButton = () => {}

const SECOND_BUTTON_LAYOUT = { alignSelf: 'center', minHeight: 44, marginBottom: -theme.space[10] } as const
