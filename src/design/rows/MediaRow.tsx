import { Children, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { appSize, appText } from '../appStyles'
import { ariaState, disabledStyle, type DisabledProps, type ControlProps } from '../kit/control'
import { wrapStrings } from '../kit/wrapStrings'
import { KThumb, type KThumbProps } from '../kit/KThumb'
import { linkProps } from '../navigation/linkProps'
import { kit, theme, web } from '../theme'
import { useLargeText } from '../useLargeText'

export const MEDIA_ROW = {
  pad: theme.space[8],
  gap: theme.space[12],
  textGap: theme.space[4],
  /** Widths of a thumbnail: `wide` for the ratio 16:9, `tall` for all others. */
  wide: 120,
  tall: 48,
  radius: kit.radius.card,
} as const

/** Returns the text style of the details in a row. */
export const mediaRowMeta = () => ({ ...appText.label, color: web.text2 })

interface MediaRowProps extends ControlProps, DisabledProps {
  thumb?: KThumbProps
  /**
   * Shown first in the row. The thumbnail then moves to the end, and the title is lighter and may be longer.
   */
  lead?: ReactNode
  title: ReactNode
  /** One or more lines of text. Null, false and empty lines are left out. */
  meta?: ReactNode
  trailing?: ReactNode
  current?: boolean
  href?: string
}

/**
 * A row with a thumbnail and text. Without `href` and `onPress`, the row is a plain view, which takes only
 * `testID` and `accessibilityLabel` from the props of a `Pressable`.
 */
export function MediaRow({
  thumb,
  lead,
  title,
  meta,
  trailing,
  current = false,
  href,
  onPress,
  disabled = false,
  layout,
  ...rest
}: MediaRowProps) {
  const content = <Content thumb={thumb} lead={lead} title={title} meta={meta} trailing={trailing} />
  if (!href && !onPress) {
    const { testID, accessibilityLabel } = rest
    return (
      <View
        testID={testID}
        accessibilityLabel={accessibilityLabel}
        {...ariaState({ selected: current || undefined }, 'aria-current')}
        style={[styles.row, current && styles.lit, layout]}
      >
        {content}
      </View>
    )
  }
  return (
    <Pressable
      {...(href ? linkProps(href, onPress) : { accessibilityRole: 'button', onPress })}
      {...ariaState({ selected: current, disabled }, 'aria-current')}
      {...rest}
      disabled={disabled}
      style={({ pressed }) => [
        styles.row,
        styles.target,
        (current || pressed) && styles.lit,
        disabled && disabledStyle,
        layout,
      ]}
    >
      {content}
    </Pressable>
  )
}

function Content({
  thumb,
  lead,
  title,
  meta,
  trailing,
}: Pick<MediaRowProps, 'thumb' | 'lead' | 'title' | 'meta' | 'trailing'>) {
  const sentenceLines = useLargeText() ? 5 : 3
  const picture = thumb && (
    <KThumb
      {...thumb}
      size="s"
      layout={[
        { width: thumb.ratio === 'wide' ? MEDIA_ROW.wide : MEDIA_ROW.tall },
        lead ? styles.last : styles.firm,
      ]}
    />
  )
  return (
    <>
      {lead ? <View style={styles.firm}>{lead}</View> : picture}
      <View style={styles.words}>
        <Text numberOfLines={lead ? sentenceLines : 2} style={lead ? styles.quietTitle : styles.title}>
          {title}
        </Text>
        {wrapStrings(
          Children.toArray(meta).filter(line => line !== ''),
          styles.meta,
        )}
      </View>
      {!!lead && picture}
      {!!trailing && <View style={[styles.firm, styles.end]}>{trailing}</View>}
    </>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    minWidth: 0,
    gap: MEDIA_ROW.gap,
    padding: MEDIA_ROW.pad,
    borderRadius: MEDIA_ROW.radius,
  },
  /** A row with only a title would be too low to press. */
  target: { minHeight: appSize.target },
  lit: { backgroundColor: kit.tonalBg },
  firm: { flexShrink: 0 },
  /** Leaves more room for the text on narrow phones when there is something on both sides of it. */
  last: { flexShrink: 0, maxWidth: '28%' },
  words: { flex: 1, minWidth: 0, gap: MEDIA_ROW.textGap },
  title: { ...appText.titleSm, color: web.text1 },
  quietTitle: { ...appText.titleSm, fontWeight: appText.body.fontWeight, color: web.text2 },
  meta: mediaRowMeta(),
  end: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: theme.space[8] },
})
