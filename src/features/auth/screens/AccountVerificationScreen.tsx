import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { Session } from '@/design/pieces/Session'
import { Screen } from '@/design/screen/Screen'
import { web } from '@/design/theme'
import { adultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { TitleHeader } from '@/frame/TitleHeader'
import { useGoUp } from '@/frame/useGoUp'
import { AccountAgeVerification } from '../parts/verification/AccountAgeVerification'

/** Shows the viewer's age verification, with a button to verify again if necessary. */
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
        <AccountAgeVerification copy={copy} />
      </Session>
    </Screen>
  )
}

const styles = StyleSheet.create({
  /** Extends the header to the edges of the page. */
  header: { margin: -web.gutter, marginBottom: 0 },
})
