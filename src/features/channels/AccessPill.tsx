import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { Access } from '@/contract/works'
import { appAccess } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import type { LayoutProps } from '@/design/kit/control'
import type { AccessTagKind } from '@/rules/episodes/accessLabels'
import { watchListTag } from '@/rules/playback/watchListTag'

const toneOf = (kind: AccessTagKind) => {
  if (kind === 'free') return 'free'
  return kind === 'price' || kind === 'paid' ? 'coin' : 'plain'
}

interface AccessPillProps extends LayoutProps {
  /** Missing for a free item. */
  access?: Access | null
}

/** A badge for a video or post, such as "Free", "Coming soon" or the price in coins. */
export function AccessPill({ access = null, layout }: AccessPillProps) {
  const { locale } = useVorda()
  // `mode` is a word before the price, such as "Rent", and `amount` the price without a unit.
  const { kind, label, mode, amount } = watchListTag(access, locale)
  const tone = toneOf(kind)
  const textStyle = [appAccess.text, appAccess[`${tone}Text`]]
  return (
    <View accessible accessibilityLabel={label} style={[appAccess.box, styles.pill, appAccess[tone], layout]}>
      {mode !== null && (
        <Text numberOfLines={1} style={textStyle}>
          {mode}
        </Text>
      )}
      {amount !== null && <CoinGlyph size={appAccess.coinMark} />}
      <Text numberOfLines={1} style={[textStyle, styles.words]}>
        {amount ?? label}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  /** `minHeight` lets the pill grow with the system's font size. */
  pill: { height: 'auto', minHeight: appAccess.box.height, maxWidth: '50%', alignSelf: 'flex-start' },
  words: { flexShrink: 1 },
})
