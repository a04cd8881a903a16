import { usePathname } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { formatDate } from '@/copy/format'
import { message } from '@/copy/message'
import { appLine, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { Button } from '@/features/creator/Button'
import { Card } from '@/features/creator/Card'
import { Copy } from '@/features/creator/Copy'
import type { VerificationStatus } from './creatorVerification'

interface CreatorVerificationNoticeProps {
  status: VerificationStatus
  verified: boolean
  children?: ReactNode
}

function titleKey({ status, verified }: CreatorVerificationNoticeProps) {
  if (verified) return 'adultVerification.verified'
  if (status.error) return 'creatorVerification.checkFailed'
  return status.data ? 'creatorVerification.required' : 'creatorVerification.checking'
}

/** Tells creators whether they may choose what is for adults, and leads to the proof. */
export function CreatorVerificationNotice(props: CreatorVerificationNoticeProps) {
  const { status, verified, children } = props
  const { locale } = useVorda()
  const path = usePathname()
  const { data, error, reload } = status
  const known = !error && data !== null
  const declared = data?.method === 'DECLARATION'
  return (
    <Card testID="creator-verification-notice">
      <View style={styles.head}>
        <Icon name={verified ? 'check' : 'lock'} size={20} color={web.brandText} />
        <Text style={styles.title}>{message(locale, titleKey(props))}</Text>
      </View>
      {verified && !!data?.verifiedAt && <Copy muted>{formatDate(data.verifiedAt, locale)}</Copy>}
      {verified && (
        <Copy muted>
          {message(
            locale,
            declared ? 'adultVerification.declarationMethod' : 'adultVerification.phoneMethod',
          )}
        </Copy>
      )}
      {known && !verified && (
        <>
          <Copy muted>{message(locale, 'creatorVerification.detail')}</Copy>
          <Button
            compact
            variant="primary"
            testID="creator-verify-age"
            onPress={() => goTo(`/verify-age?next=${encodeURIComponent(path)}&intent=creator`)}
          >
            {message(locale, 'creatorVerification.verify')}
          </Button>
        </>
      )}
      {!!error && (
        <>
          <Copy>{error}</Copy>
          <Button compact onPress={() => void reload()}>
            {message(locale, 'adultVerification.retry')}
          </Button>
        </>
      )}
      {!!children && <View style={styles.below}>{children}</View>}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  title: { ...appText.labelMedium, flex: 1, color: web.text1 },
  below: { paddingTop: theme.space[14], borderTopWidth: appLine.width, borderTopColor: appLine.color },
})
