import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'
import { linkProps } from '@/design/navigation/linkProps'

/** Announces the coins for the first sign-in in the app, if the service gives them. */
export function AppRewardSignInNotice({ busy = false }: { busy?: boolean }) {
  const { config, locale } = useVorda()
  if (config?.appLoginReward !== true) return null
  return (
    <Notice
      standing
      title={message(locale, 'appReward.signInTitle')}
      action={
        <KButton size="s" variant="tonal" {...linkProps('/app-reward')} disabled={busy}>
          {message(locale, 'appReward.rewardConditions')}
        </KButton>
      }
    >
      {message(locale, 'appReward.signInBody')}
    </Notice>
  )
}
