import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { guestLibrary as look } from '@/design/appStyles'
import { Icon, type IconName } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'
import { goTo } from '@/design/navigation/goTo'
import { linkProps } from '@/design/navigation/linkProps'
import { web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { signInPath } from '@/rules/auth/signInPath'

/** The library tab for guests. Says what the library offers, and has a button to sign in. */
export function GuestLibrary() {
  const { locale, error } = useVorda()
  // The texts contain line breaks for the usual text size. Large text would wrap within these lines, so it is
  // shown without the breaks.
  const isLargeText = useLargeText()
  const adaptBreaks = (text: string) => (isLargeText ? text.replaceAll('\n', ' ') : text)
  // With large text, the benefits follow the sign-in button, so that it is on the first screen.
  const benefits = (
    <View style={look.benefits}>
      <Benefit
        icon="play"
        filled
        title={message(locale, 'library.continueTitle')}
        text={message(locale, 'library.continueDescription')}
      />
      <Benefit
        icon="bookmark"
        title={message(locale, 'library.savedTitle')}
        text={message(locale, 'library.savedDescription')}
      />
    </View>
  )
  return (
    <View style={look.container}>
      {error && <SessionFailure>{error}</SessionFailure>}
      <Text style={look.label}>{message(locale, 'library.guestLabel')}</Text>
      <Text accessibilityRole="header" style={look.title}>
        {adaptBreaks(message(locale, 'library.guestTitle'))}
      </Text>
      <Text style={look.description}>{adaptBreaks(message(locale, 'library.guestDescription'))}</Text>
      {!isLargeText && benefits}
      <KButton
        size="l"
        variant="primary"
        testID="library-sign-in"
        onPress={() => goTo(signInPath('/library'))}
        layout={look.primary}
      >
        {message(locale, 'library.signIn')}
      </KButton>
      <Pressable {...linkProps('/')} style={look.quiet}>
        <Text style={look.quietText}>{`${message(locale, 'library.exploreFirst')} →`}</Text>
      </Pressable>
      <Text style={look.note}>{message(locale, 'library.accountNote')}</Text>
      {isLargeText && benefits}
    </View>
  )
}

/**
 * Shown above the invitation to sign in. Viewers whose session failed to load would otherwise think they are
 * signed out.
 */
function SessionFailure({ children }: { children: string }) {
  const { locale, refresh } = useVorda()
  const [retrying, setRetrying] = useState(false)
  async function retry() {
    setRetrying(true)
    await refresh()
    setRetrying(false)
  }
  return (
    <View style={look.failure}>
      <Notice
        kind="error"
        retrying={retrying}
        retryLabel={message(locale, 'library.refreshSession')}
        onRetry={() => void retry()}
      >
        {children}
      </Notice>
    </View>
  )
}

interface BenefitProps {
  icon: IconName
  filled?: boolean
  title: string
  text: string
}

const Benefit = ({ icon, filled, title, text }: BenefitProps) => (
  <View style={look.benefit}>
    <View aria-hidden style={look.icon}>
      <Icon name={icon} filled={filled} size={look.iconSize} color={web.text1} />
    </View>
    <View style={look.benefitCopy}>
      <Text style={look.benefitTitle}>{title}</Text>
      <Text style={look.benefitDescription}>{text}</Text>
    </View>
  </View>
)
