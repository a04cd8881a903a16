import { router, type ErrorBoundaryProps } from 'expo-router'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { currentLocale } from '@/client/locale'
import { appButton, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { phrase } from '@/rules/phrase'

const TITLE = {
  en: 'This page couldn’t be shown',
  ko: '페이지를 표시하지 못했어요',
  ja: 'ページを表示できませんでした',
  'zh-Hant': '無法顯示這個頁面',
  'zh-Hans': '无法显示此页面',
  pt: 'Não foi possível mostrar esta página',
  es: 'No se pudo mostrar esta página',
}
const RETRY = {
  en: 'Try again',
  ko: '다시 시도',
  ja: 'もう一度試す',
  'zh-Hant': '再試一次',
  'zh-Hans': '重试',
  pt: 'Tentar novamente',
  es: 'Intentar de nuevo',
}
const HOME = {
  en: 'Go to the home page',
  ko: '홈으로 이동',
  ja: 'ホームに戻る',
  'zh-Hant': '回到首頁',
  'zh-Hans': '回到首页',
  pt: 'Ir para a página inicial',
  es: 'Ir a la página de inicio',
}

/**
 * Shown instead of a page, or the whole app, that failed to render. Uses no providers and no kit components,
 * because one of them may have failed.
 */
export function ErrorBoundary({ retry }: ErrorBoundaryProps) {
  const locale = currentLocale()
  const goHome = () => {
    router.dismissTo('/')
    void retry()
  }
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content} testID="page-failed">
      <Text accessibilityRole="header" style={styles.title}>
        {phrase(TITLE, locale)}
      </Text>
      <Pressable accessibilityRole="button" onPress={() => void retry()} style={styles.retry}>
        <Text style={styles.retryText}>{phrase(RETRY, locale)}</Text>
      </Pressable>
      <Pressable accessibilityRole="button" onPress={goHome} style={styles.home}>
        <Text style={styles.homeText}>{phrase(HOME, locale)}</Text>
      </Pressable>
    </ScrollView>
  )
}

/** Buttons grow with their text, so that large text fits. */
const button = { height: 'auto', minHeight: appButton.l.box.height, paddingVertical: theme.space[8] } as const

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[12],
    padding: theme.space[24],
  },
  title: { ...appText.title, color: web.text1, textAlign: 'center', marginBottom: theme.space[12] },
  retry: { ...appButton.l.box, ...appButton.primary, ...button },
  retryText: { ...appButton.l.text, ...appButton.primaryText, textAlign: 'center' },
  home: { ...appButton.l.box, ...button },
  homeText: { ...appButton.l.text, color: web.text1, textAlign: 'center' },
})
