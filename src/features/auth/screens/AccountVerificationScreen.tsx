import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { Session } from '@/design/pieces/Session'
import { Screen } from '@/design/screen/Screen'
import { BackButton } from '@/design/sheet/BackButton'
import { kit, theme, web } from '@/design/theme'
import { adultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { useGoUp } from '@/shell/frame/useGoUp'
import { AccountVerification } from '../parts/verification/AccountVerification'

/** What the service knows of the viewer's age, and the way to prove it anew. */
export function AccountVerificationScreen() {
  const { locale } = useVorda()
  const copy = adultVerificationCopy(locale)
  const goUp = useGoUp()
  return (
    <Screen top>
      <View style={styles.header}>
        <BackButton label={copy.back} onPress={() => goUp('/account')} layout={styles.back}>
          <Icon name="back" size={kit.ibtnIcon} color={web.text1} />
        </BackButton>
        <Text accessibilityRole="header" style={styles.title}>
          {copy.title}
        </Text>
      </View>
      <Session>
        <AccountVerification copy={copy} />
      </Session>
    </Screen>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: theme.space[4] },
  /** The glyph lines up with the page's content. */
  back: { marginLeft: -(kit.ibtn - kit.ibtnIcon) / 2 },
  title: { ...appText.headline, flexShrink: 1, color: web.text1 },
})
