import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { Session } from '@/design/pieces/Session'
import { Screen } from '@/design/screen/Screen'
import { web } from '@/design/theme'
import { adultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { TitleHeader } from '@/frame/TitleHeader'
import { useGoUp } from '@/frame/useGoUp'
import { AccountVerification } from '../parts/verification/AccountVerification'

/** What the service knows of the viewer's age, and the way to prove it anew. */
export function AccountVerificationScreen() {
  const { locale } = useVorda()
  const copy = adultVerificationCopy(locale)
  const goUp = useGoUp()
  return (
    <Screen top>
      <TitleHeader
        title={copy.title}
        backLabel={copy.back}
        onBack={() => goUp('/account')}
        layout={styles.header}
      />
      <Session>
        <AccountVerification copy={copy} />
      </Session>
    </Screen>
  )
}

const styles = StyleSheet.create({
  /** Reaches the edges of the page's column. */
  header: { margin: -web.gutter, marginBottom: 0 },
})
