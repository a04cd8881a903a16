import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { Access } from '@/contract/works'
import { appAccess, appType } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { Icon } from '@/design/icons/Icon'
import { KBadge } from '@/design/kit/KBadge'
import { theme, web } from '@/design/theme'
import { watchListTag } from '@/rules/playback/watchListTag'

const GLYPH = 14

/**
 * Shows how a list item can be watched, such as "Rented". The row's accessibility label contains the same
 * text.
 */
export function ListTag({ access }: { access: Access | null }) {
  const { locale } = useVorda()
  const { kind, label, mode, amount } = watchListTag(access, locale)
  switch (kind) {
    case 'free':
      return <Text style={[styles.text, styles.bold, appAccess.freeText]}>{label}</Text>
    case 'comingSoon':
      return <KBadge tone="wait">{label}</KBadge>
    case 'rented':
      return (
        <TagRow>
          <Icon name="check" size={GLYPH} color={web.text1} />
          <Text style={[styles.text, styles.bold, styles.held]}>{label}</Text>
        </TagRow>
      )
    // Such as "Rent · 3", with a coin before the number.
    case 'price':
      return (
        <TagRow>
          <Icon name="lock" size={GLYPH} color={web.text3} />
          {mode !== null && <Text style={styles.text}>{`${mode} ·`}</Text>}
          <CoinGlyph size={GLYPH} />
          <Text style={[styles.text, styles.bold, styles.coins]}>{amount}</Text>
        </TagRow>
      )
    default:
      return <Text style={styles.text}>{label}</Text>
  }
}

const TagRow = ({ children }: { children: ReactNode }) => <View style={styles.marked}>{children}</View>

const styles = StyleSheet.create({
  text: { ...appType.caption, color: web.text3 },
  bold: { fontWeight: '700' },
  held: { color: web.text1 },
  coins: { color: appAccess.coinInk },
  marked: { flexDirection: 'row', alignItems: 'center', gap: theme.space[4] },
})
