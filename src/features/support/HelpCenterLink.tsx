import { useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { LiveText } from '@/design/pieces/LiveText'
import { web } from '@/design/theme'
import { build } from '@/platform/build'
import { links } from '@/platform/links'
import { phrase } from '@/rules/phrase'

const OPEN_FAILED = {
  en: 'Unable to open help. Try again.',
  ko: '도움말을 열지 못했습니다. 다시 시도하세요.',
  ja: 'ヘルプを開けませんでした。もう一度お試しください。',
  'zh-Hant': '無法開啟說明。請再試一次。',
  'zh-Hans': '无法打开帮助。请重试。',
  pt: 'Não foi possível abrir a ajuda. Tente novamente.',
  es: 'No se pudo abrir la ayuda. Inténtalo de nuevo.',
}

export const helpCenterHref = (locale: UiLocale): string => `${build.webOrigin}/${locale}/docs/`

interface HelpCenterLinkProps {
  style?: StyleProp<ViewStyle>
  /** Used for the link's text and for the error message. */
  textStyle?: StyleProp<TextStyle>
  leading?: ReactNode
  trailing?: ReactNode
}

/** Opens the help center on the website, and shows an error if that fails. */
export function HelpCenterLink({ style, textStyle, leading, trailing }: HelpCenterLinkProps) {
  const { locale } = useVorda()
  const [failed, setFailed] = useState(false)
  const text = [styles.text, textStyle]
  return (
    <>
      <Pressable
        testID="help-center-link"
        accessibilityRole="link"
        style={style}
        onPress={() => {
          setFailed(false)
          links.open(helpCenterHref(locale)).catch(() => setFailed(true))
        }}
      >
        {leading}
        <Text style={text}>{message(locale, 'footer.helpCenter')}</Text>
        {trailing}
      </Pressable>
      {failed && <LiveText style={text}>{phrase(OPEN_FAILED, locale)}</LiveText>}
    </>
  )
}

const styles = StyleSheet.create({ text: { ...appText.body, color: web.text1 } })
