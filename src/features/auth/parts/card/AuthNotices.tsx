import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import type { AuthCardParts } from '@/rules/auth/authCardParts'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import { deliveryMessage } from '@/rules/auth/deliveryMessage'
import type { AuthPageState } from '../flows/useAuthPageState'
import { AppRewardSignInNotice } from './AppRewardSignInNotice'
import { AuthMessage } from './AuthMessage'

interface AuthNoticesProps {
  auth: AuthPageState
  parts: AuthCardParts
}

/**
 * Notes about the available sign-in methods and email delivery, and the last errors. `failure` is the error
 * of a task such as the sign-in, `form.error` any other, such as an invalid email.
 */
export function AuthNotices({ auth: { form, failure, busy }, parts }: AuthNoticesProps) {
  const { t, config } = useVorda()
  const say = useWords(AUTH_TEXTS)
  return (
    <>
      {parts.reward && <AppRewardSignInNotice busy={busy} />}
      {parts.noSignIn && <AuthMessage kind="info">{say('noSignIn')}</AuthMessage>}
      {parts.noEmail && <AuthMessage kind="info">{say('noEmail')}</AuthMessage>}
      {!!failure && (
        <ScrollIntoView>
          <AuthMessage>{failure}</AuthMessage>
        </ScrollIntoView>
      )}
      {!!form.error && (
        <ScrollIntoView>
          <AuthMessage>{form.error}</AuthMessage>
        </ScrollIntoView>
      )}
      {parts.delivery && (
        <AuthMessage kind="info">{deliveryMessage(config?.emailDelivery, t, form.signUpSent)}</AuthMessage>
      )}
    </>
  )
}
