import { Pressable, StyleSheet } from 'react-native'
import { useWords } from '@/client/useWords'
import { appHeader } from '@/design/appStyles'
import { Wordmark } from '@/design/brand/Wordmark'
import type { Phrase } from '@/rules/phrase'
import { useShowTabs } from '../up/useShowTabs'

/** The VORDA wordmark, which opens the home tab. */
export function BrandLink() {
  const say = useWords(WORDS)
  const showTabs = useShowTabs()
  const label = say('home')
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={label}
      onPress={() => showTabs('index')}
      style={styles.link}
    >
      <Wordmark width={76} />
    </Pressable>
  )
}

const WORDS = {
  home: {
    en: 'VORDA home',
    ko: 'VORDA 홈',
    ja: 'VORDAのホーム',
    'zh-Hant': 'VORDA 首頁',
    'zh-Hans': 'VORDA 首页',
    pt: 'Início do VORDA',
    es: 'Inicio de VORDA',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  /** In a wide window, the rest of the header isn't part of the link. */
  link: { flex: 1, maxWidth: 240, minHeight: appHeader.target, justifyContent: 'center' },
})
