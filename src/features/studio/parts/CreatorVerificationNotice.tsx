import { usePathname } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { formatDate } from '@/copy/format'
import { message } from '@/copy/message'
import { appLine } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { studioStyles, studioColor } from '@/features/creator/studioStyles'
import type { AgeVerificationStatus } from './creatorVerification'

interface CreatorVerificationNoticeProps {
  status: AgeVerificationStatus
  verified: boolean
  children?: ReactNode
}

function titleKey({ status, verified }: CreatorVerificationNoticeProps) {
  if (verified) return 'adultVerification.verified'
  if (status.error) return 'creatorVerification.checkFailed'
  return status.data ? 'creatorVerification.required' : 'creatorVerification.checking'
}

/** Shows whether the creator's age is verified, or a button to verify it. */
export function CreatorVerificationNotice(props: CreatorVerificationNoticeProps) {
  const { status, verified, children } = props
  const { locale } = useVorda()
  const path = usePathname()
  const { data, error, reload } = status
  const isStatusKnown = !error && data !== null
  const isDeclaration = data?.method === 'DECLARATION'
  return (
    <StudioCard testID="creator-verification-notice">
      <View style={styles.head}>
        <Icon name={verified ? 'check' : 'lock'} size={20} color={web.brandText} />
        <Text style={[studioStyles.label, styles.title]}>{message(locale, titleKey(props))}</Text>
      </View>
      {verified && !!data?.verifiedAt && <StudioText muted>{formatDate(data.verifiedAt, locale)}</StudioText>}
      {verified && (
        <StudioText muted>
          {message(
            locale,
            isDeclaration ? 'adultVerification.declarationMethod' : 'adultVerification.phoneMethod',
          )}
        </StudioText>
      )}
      {isStatusKnown && !verified && (
        <>
          <StudioText muted>{message(locale, 'creatorVerification.detail')}</StudioText>
          <StudioButton
            compact
            variant="primary"
            testID="creator-verify-age"
            onPress={() => goTo(`/verify-age?next=${encodeURIComponent(path)}&intent=creator`)}
          >
            {message(locale, 'creatorVerification.verify')}
          </StudioButton>
        </>
      )}
      {!!error && (
        <>
          <StudioText>{error}</StudioText>
          <StudioButton compact testID="button-try-again" onPress={() => void reload()}>
            {message(locale, 'adultVerification.retry')}
          </StudioButton>
        </>
      )}
      {!!children && <View style={styles.below}>{children}</View>}
    </StudioCard>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  title: { flex: 1, color: web.text1 },
  below: { paddingTop: theme.space[14], borderTopWidth: appLine.width, borderTopColor: studioColor.line },
})
