import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { CREATOR_CONTACT_EMAIL } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { KCheckbox } from '@/design/kit/KCheckbox'
import { KTextButton } from '@/design/kit/KTextButton'
import { textButtonLabel } from '@/design/kit/textButtonLook'
import { theme } from '@/design/theme'
import { openCreatorTerms } from '@/features/support/openCreatorTerms'
import { links } from '@/platform/links'
import { StudioText } from '../StudioText'

interface TermsLinkProps {
  onOpenTerms?: () => void
}

interface ChannelTermsCheckProps extends TermsLinkProps {
  checked: boolean
  onChange: (checked: boolean) => void
  disabled?: boolean
}

/** The checkbox for accepting the creator terms, shown for a viewer's first channel. */
export function ChannelTermsCheck({ checked, onChange, disabled, onOpenTerms }: ChannelTermsCheckProps) {
  const { locale } = useVorda()
  return (
    <View>
      <KCheckbox
        testID="channel-terms"
        checked={checked}
        disabled={disabled}
        label={message(locale, 'channelForm.termsConsent', {
          terms: message(locale, 'channelForm.termsLink'),
        })}
        description={message(locale, 'channelForm.termsContract')}
        onPress={() => onChange(!checked)}
      />
      <View style={styles.underLabel}>
        <TermsLink onOpenTerms={onOpenTerms} />
      </View>
    </View>
  )
}

/** Shown instead of `ChannelTermsCheck` when the viewer has already accepted the terms. */
export function ChannelTermsAgreed({ onOpenTerms }: TermsLinkProps) {
  const { locale } = useVorda()
  return (
    <View style={styles.agreed}>
      <StudioText testID="channel-terms-agreed">{message(locale, 'channelForm.termsAgreed')}</StudioText>
      <TermsLink onOpenTerms={onOpenTerms} />
    </View>
  )
}

function TermsLink({ onOpenTerms = openCreatorTerms }: TermsLinkProps) {
  const { locale } = useVorda()
  return (
    <KTextButton
      testID="channel-terms-open"
      accessibilityRole="link"
      size="m"
      underline
      onPress={() => onOpenTerms()}
    >
      {message(locale, 'channelForm.termsView')}
    </KTextButton>
  )
}

/**
 * Placeholder for the email address. The text is split at this character, so that the address can be a link.
 */
const EMAIL_PLACEHOLDER = '\u0000'

const writeMail = () => links.open(`mailto:${CREATOR_CONTACT_EMAIL}`).catch(() => {})

/**
 * Email address for creators who are interested in an exclusive partnership. Without a mail app, pressing it
 * does nothing.
 */
export function ExclusiveInquiry() {
  const { locale } = useVorda()
  const line = message(locale, 'channelForm.exclusiveInquiry', { email: EMAIL_PLACEHOLDER })
  const [before = '', after = ''] = line.split(EMAIL_PLACEHOLDER)
  return (
    <View style={styles.inquiry}>
      {!!before && <Text style={textButtonLabel()}>{before}</Text>}
      <KTextButton
        testID="channel-exclusive-inquiry"
        accessibilityRole="link"
        underline
        onPress={() => void writeMail()}
      >
        {CREATOR_CONTACT_EMAIL}
      </KTextButton>
      {!!after && <Text style={textButtonLabel()}>{after}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  /** Aligns the link with the text of the checkbox above. */
  underLabel: { marginLeft: 20 + theme.space[12] },
  agreed: { gap: theme.space[8] },
  inquiry: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
})
