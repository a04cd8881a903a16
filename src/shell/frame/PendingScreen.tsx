import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { web } from '@/design/theme'

function leave() {
  if (router.canGoBack()) router.back()
  else router.replace('/')
}

/** Stands where a page of the app is still to come. */
export function PendingScreen({ onClose = leave }: { onClose?: () => void }) {
  const { locale, t } = useVorda()
  return (
    <View testID="pending-screen" style={styles.page}>
      <EmptyShowcase
        art="series"
        title={t(
          'This page isn’t built yet',
          '아직 만들지 않은 페이지예요',
          'このページはまだできていません',
          {
            'zh-Hant': '這個頁面還沒做好',
            'zh-Hans': '这个页面还没做好',
            pt: 'Esta página ainda não está pronta',
            es: 'Esta página todavía no está lista',
          },
        )}
        action={<KButton onPress={() => onClose()}>{message(locale, 'header.back')}</KButton>}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: web.gutter, backgroundColor: web.canvas },
})
