import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Icon } from '../icons/Icon'
import { linkProps } from '../navigation/linkProps'
import { theme, web, fontWeightOf } from '../theme'
import { useLargeText } from '../useLargeText'
import { vordaTheme } from '../vordaTheme'
import { hitSlopFor, type LayoutProps } from './control'

const look = vordaTheme.component.sectionHead.base.enabled

/** The button that shows the whole section. Opens a page or runs an action. */
type SectionMore = { label?: string } & (
  { href: string; onPress?: undefined } | { onPress: () => void; href?: undefined }
)

interface KSectionHeadProps extends LayoutProps {
  title: ReactNode
  /** How many lines a long title may take. Large text may take twice as many. */
  titleLines?: number
  count?: number | string
  eyebrow?: string
  sub?: string
  more?: SectionMore
  action?: ReactNode
  /** Heading level. Has no effect, because Android's headings have no levels. */
  level?: number
}

export function KSectionHead({
  title,
  titleLines = 1,
  count,
  eyebrow,
  sub,
  more,
  action,
  layout,
}: KSectionHeadProps) {
  const lineFactor = useLargeText() ? 2 : 1
  return (
    <View style={layout}>
      {!!eyebrow && (
        <Text numberOfLines={1} style={styles.eyebrow}>
          {eyebrow}
        </Text>
      )}
      <View style={styles.row}>
        <Text
          accessibilityRole="header"
          numberOfLines={titleLines * lineFactor}
          style={[styles.title, !!action && styles.beside]}
        >
          {title}
          {count !== undefined && <Text style={styles.count}>{`\u00a0\u00a0${count}`}</Text>}
        </Text>
        {!!action && <View style={styles.action}>{action}</View>}
        {more && <More more={more} title={title} alone={!action} />}
      </View>
      {!!sub && (
        <Text numberOfLines={lineFactor} style={styles.sub}>
          {sub}
        </Text>
      )}
    </View>
  )
}

interface MoreProps {
  more: SectionMore
  title: ReactNode
  /** True when no `action` is beside this button. */
  alone: boolean
}

function More({ more, title, alone }: MoreProps) {
  const { locale } = useVorda()
  const label = more.label ?? message(locale, 'common.viewAll')
  return (
    <Pressable
      testID="section-more"
      accessibilityLabel={typeof title === 'string' ? `${title} · ${label}` : label}
      hitSlop={hitSlopFor(look.more.targetSize)}
      {...(more.href === undefined
        ? { accessibilityRole: 'button', onPress: more.onPress }
        : linkProps(more.href))}
      style={[styles.more, alone && styles.atRowEnd]}
    >
      <Icon name="chevron" size={look.more.iconSize} color={look.more.color} />
    </Pressable>
  )
}

const { fontSize, lineHeight } = vordaTheme
const small = { fontSize: fontSize.t4, lineHeight: lineHeight.t4 }

const styles = StyleSheet.create({
  eyebrow: { ...small, color: web.brandText, fontWeight: '700' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[8] },
  title: {
    ...look.titlePhone,
    flexGrow: 1,
    maxWidth: '100%',
    flexBasis: look.title.minWidth,
    color: web.text1,
    fontWeight: fontWeightOf(look.title.fontWeight),
  },
  count: { ...look.count, fontWeight: '400' },
  /**
   * Gives a title beside an action its full width. If both don't fit on one line, the action moves to the
   * next line.
   */
  beside: { flexBasis: 'auto', flexGrow: 999 },
  action: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[8],
  },
  more: {
    width: look.more.targetSize,
    height: look.more.targetSize,
    marginRight: -theme.space[8],
    marginVertical: -theme.space[6],
    alignItems: 'center',
    justifyContent: 'center',
    opacity: look.more.opacity,
  },
  atRowEnd: { marginLeft: 'auto' },
  sub: { ...small, color: web.text3, fontWeight: '400' },
})
