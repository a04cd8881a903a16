import { Pressable, StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appHeader } from '@/design/appStyles'
import { Wordmark } from '@/design/brand/Wordmark'
import { useShowTabs } from '../up/useShowTabs'

/** Leads to the home tab, from wherever the page is. */
export function BrandLink() {
  const { t } = useVorda()
  const showTabs = useShowTabs()
  const label = t('VORDA home', 'VORDA 홈', 'VORDAのホーム', {
    'zh-Hant': 'VORDA 首頁',
    'zh-Hans': 'VORDA 首页',
    pt: 'Início do VORDA',
    es: 'Inicio de VORDA',
  })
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

const styles = StyleSheet.create({
  link: { flex: 1, minHeight: appHeader.target, justifyContent: 'center' },
})
