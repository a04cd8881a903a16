import { router } from 'expo-router'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'

/** Tells of the coins for the first sign-in in the app, where the service gives any. */
export function AppRewardSignInNotice({ busy = false }: { busy?: boolean }) {
  const { config, locale } = useVorda()
  if (config?.appLoginReward !== true) return null
  return (
    <Notice
      title={message(locale, 'appReward.signInTitle')}
      action={
        <KButton
          size="s"
          variant="tonal"
          accessibilityRole="link"
          disabled={busy}
          onPress={() => router.push('/app-reward')}
        >
          {message(locale, 'appReward.rewardConditions')}
        </KButton>
      }
    >
      {message(locale, 'appReward.signInBody')}
    </Notice>
  )
}
