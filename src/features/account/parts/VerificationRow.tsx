import { StyleSheet, Text, View } from 'react-native'
import { useAdultVerification } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { AdultVerificationStatus } from '@/contract/adultVerification'
import { formatDate, metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appSize, appText } from '@/design/appStyles'
import { KBadge } from '@/design/kit/KBadge'
import { KButton } from '@/design/kit/KButton'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { LiveText } from '@/design/pieces/LiveText'
import { useOnRefocus } from '@/design/screen/useOnRefocus'
import { theme, web } from '@/design/theme'
import { isVerificationExpired } from '@/rules/auth/isVerificationExpired'
import { SettingsRow } from './settingsLayout'

const VERIFY = `/verify-age?intent=settings&next=${encodeURIComponent('/account')}`

/** Shows whether the viewer's age is verified, with a link to verify it or to see the details. */
export function VerificationRow() {
  const { locale } = useVorda()
  const read = useAdultVerification()
  useOnRefocus(() => void read.reload())
  return (
    <SettingsRow label={message(locale, 'adultVerification.title')}>
      {read.error ? (
        <>
          <LiveText style={styles.text}>{read.error}</LiveText>
          <KButton size="s" onPress={() => void read.reload()}>
            {message(locale, 'adultVerification.retry')}
          </KButton>
        </>
      ) : read.loading && !read.data ? (
        <View style={styles.busy}>
          <Text style={styles.text}>{message(locale, 'adultVerification.busy')}</Text>
        </View>
      ) : (
        <Status status={read.data} />
      )}
    </SettingsRow>
  )
}

function Status({ status }: { status: AdultVerificationStatus | null }) {
  const { locale } = useVorda()
  const isVerified = status?.verified === true
  const isDeclared = status?.method === 'DECLARATION'
  const isExpired = status !== null && isVerificationExpired(status)
  const verifiedState = isDeclared ? 'adultVerification.confirmedState' : 'adultVerification.verifiedState'
  const unverifiedState = isExpired ? 'adultVerification.expiredState' : 'adultVerification.unverifiedState'
  const verifyAction = isExpired ? 'adultVerification.renew' : 'adultVerification.verifyAction'
  const method = message(
    locale,
    isDeclared ? 'adultVerification.declarationMethod' : 'adultVerification.phoneMethod',
  )
  return (
    <>
      <View style={styles.words}>
        <KBadge tone={isVerified ? 'ok' : 'wait'}>
          {message(locale, isVerified ? verifiedState : unverifiedState)}
        </KBadge>
        {status?.verifiedAt && (
          <Text style={styles.text}>{metaLine([method, formatDate(status.verifiedAt, locale)])}</Text>
        )}
      </View>
      <KLinkButton
        size="s"
        testID="account-verification-link"
        href={isVerified ? '/account/verification' : VERIFY}
      >
        {message(locale, isVerified ? 'adultVerification.detailsAction' : verifyAction)}
      </KLinkButton>
    </>
  )
}

const styles = StyleSheet.create({
  words: { flexGrow: 1, maxWidth: '100%', gap: theme.space[6] },
  text: { ...appText.label, flexShrink: 1, color: web.text2 },
  /** As high as the loaded row, which has a button. */
  busy: { minHeight: appSize.button.s, justifyContent: 'center' },
})
