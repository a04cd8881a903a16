import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Brand } from '@/design/brand/Brand'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { theme, web } from '@/design/theme'
import type { AuthMode } from '@/rules/auth/authMode'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import { authPalette } from './authPalette'
import { AUTH_MODE_TEXTS } from './modeTexts'

interface AuthHeadProps {
  mode: AuthMode
  branded: boolean
  callbackFailed: boolean
  headingStyle?: StyleProp<TextStyle>
}

export function AuthHead({ mode, branded, callbackFailed, headingStyle }: AuthHeadProps) {
  const { locale } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const callbackTitle = callbackFailed ? 'auth.errorPage.title' : 'authScreen.returningToVorda'
  const texts = mode === 'auth-callback' ? null : AUTH_MODE_TEXTS[mode]
  return (
    <View style={styles.head}>
      {branded && (
        <View style={styles.brand}>
          <Brand />
        </View>
      )}
      <DialogTitle style={[styles.title, headingStyle]}>
        {texts ? say(texts.title) : message(locale, callbackTitle)}
      </DialogTitle>
      {texts && <Text style={styles.lead}>{say(texts.lead)}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  head: { gap: theme.space[8] },
  brand: { alignSelf: 'flex-start', marginBottom: theme.space[16] },
  title: { ...appText.display, color: web.text1 },
  lead: { ...appText.label, color: authPalette.lead },
})
