import { router } from 'expo-router'
import { StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { Screen } from '@/design/screen/Screen'
import { web } from '@/design/theme'
import { phrase } from '@/rules/phrase'

const BACK_TO_HOME = {
  en: 'Back to browse',
  ko: '작품 둘러보기',
  ja: 'ホームに戻る',
  'zh-Hant': '返回瀏覽',
  'zh-Hans': '返回浏览',
  pt: 'Voltar a explorar',
  es: 'Volver a explorar',
}

export function NotFoundScreen() {
  const { locale } = useVorda()
  return (
    <Screen testID="page-not-found">
      <Text accessibilityRole="header" style={styles.title}>
        {message(locale, 'notFound.title')}
      </Text>
      <KTextButton
        size="m"
        tone="strong"
        underline
        accessibilityRole="link"
        onPress={() => router.dismissTo('/')}
      >
        {phrase(BACK_TO_HOME, locale)}
      </KTextButton>
    </Screen>
  )
}

const styles = StyleSheet.create({ title: { ...appText.display, color: web.text1 } })
