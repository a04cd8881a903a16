import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { kit, web } from '@/design/theme'
import type { AuthCardParts } from '@/rules/auth/authCardParts'
import type { SocialProvider } from '@/copy/authError'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import type { LoginMethod } from '@/rules/auth/loginMethod'
import type { AuthPageState } from '../flows/useAuthPageState'
import { ConsentLine } from './ConsentLine'
import { LastUsed } from './LastUsed'
import { ProviderButton } from './ProviderButton'

const PROVIDERS = [
  { provider: 'google', label: 'auth.social.continueWithGoogle' },
  { provider: 'apple', label: 'auth.social.continueWithApple' },
] as const

interface SignInChoicesProps {
  auth: AuthPageState
  parts: AuthCardParts
  lastMethod: LoginMethod | null | undefined
  onProvider: (provider: SocialProvider) => void
}

/** The buttons to sign in with a provider or with email, and the one that goes back to the providers. */
export function SignInChoices({ auth, parts, lastMethod, onProvider }: SignInChoicesProps) {
  const { locale } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const { mode, available, change, stepBack, busy, runningTask } = auth
  const lastUsedLabel = message(locale, 'auth.lastUsed')
  const emailLabel = message(locale, 'auth.social.continueWithEmail')
  const isLast = (method: LoginMethod) => mode === 'sign-in' && lastMethod === method

  return (
    <>
      {parts.providers &&
        PROVIDERS.filter(({ provider }) => available[provider]).map(({ provider, label }) => (
          <LastUsed key={provider} on={isLast(provider)} label={lastUsedLabel}>
            <ProviderButton
              provider={provider}
              label={runningTask === provider ? say('connecting') : message(locale, label)}
              value={isLast(provider) ? lastUsedLabel : undefined}
              disabled={busy}
              connecting={runningTask === provider}
              onPress={() => onProvider(provider)}
            />
          </LastUsed>
        ))}
      {parts.signInConsent && <ConsentLine kind="signInConsent" disabled={busy} />}
      {parts.continueWithEmail && (
        <LastUsed on={isLast('email')} label={lastUsedLabel}>
          <KButton
            size="l"
            variant="glass"
            disabled={busy}
            accessibilityLabel={emailLabel}
            accessibilityValue={isLast('email') ? { text: lastUsedLabel } : undefined}
            onPress={() => change({ step: 'email', error: '', showsFailure: false })}
          >
            {emailLabel}
          </KButton>
        </LastUsed>
      )}
      {parts.back && (
        <KButton variant="text" disabled={busy} onPress={stepBack} layout={styles.back}>
          <Icon name="back" size={20} color={web.text2} />
          {message(locale, 'auth.back')}
        </KButton>
      )}
    </>
  )
}

/** Aligns the arrow with the fields below. */
const styles = StyleSheet.create({ back: { alignSelf: 'flex-start', marginLeft: -kit.btn.m.paddingX } })
