import { use, useEffect, useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { SmallTabRow, smallTab } from '../rows/SlidingTabRow'
import { useScrollTabIntoView } from '../rows/TabScrollerContext'
import { theme, web, fontWeightOf } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { ariaState, trueOrUndefined, verticalHitSlop, type DisabledProps, type ControlProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { root, label, indicator } = vordaTheme.component.tab.base.enabled

const smallHitSlop = verticalHitSlop(smallTab.box.height)

interface KTabProps extends ControlProps, DisabledProps {
  selected?: boolean
  count?: number | string
  /** True for a tab over a picture, whose text is white even when the tab is not selected. */
  bright?: boolean
  children?: ReactNode
}

export function KTab({
  selected = KIT_DEFAULTS.KTab.selected,
  count = '',
  bright = false,
  disabled,
  accessibilityState = { selected, disabled },
  onLayout,
  layout,
  children,
  ...rest
}: KTabProps) {
  const row = use(SmallTabRow)
  const [position, setPosition] = useState<{ x: number; width: number } | null>(null)

  // Moves the underline of a row of small tabs to the selected tab, also when that tab moves or resizes.
  useEffect(() => {
    if (selected && position) row?.choose(position)
  }, [row, selected, position])

  const onTabLayout = useScrollTabIntoView(selected)

  // A row of small tabs has one underline for all tabs. Until it is placed, the selected tab draws its own.
  const drawsUnderline = selected && !row?.placed
  const color = selected || bright ? web.text1 : web.text3
  return (
    <Pressable
      accessibilityRole="tab"
      hitSlop={row && smallHitSlop}
      {...ariaState(accessibilityState, 'aria-selected')}
      {...rest}
      disabled={trueOrUndefined(disabled)}
      onLayout={event => {
        const { x, width } = event.nativeEvent.layout
        if (row && (position?.x !== x || position.width !== width)) setPosition({ x, width })
        onTabLayout(event)
        onLayout?.(event)
      }}
      style={[styles.tab, row && smallTab.box, drawsUnderline && styles.underlined, layout]}
    >
      <Text numberOfLines={1} style={[styles.label, { color }]}>
        {children}
      </Text>
      {count !== '' && (
        <Text numberOfLines={1} style={styles.count}>
          {count}
        </Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 0,
    height: root.minHeight,
    paddingHorizontal: root.paddingX,
    gap: theme.space[8],
    borderBottomWidth: indicator.height,
    borderBottomColor: 'transparent',
    // Lets the tab's underline cover the line below the whole row.
    marginBottom: -theme.borderWidth[1],
  },
  underlined: { borderBottomColor: web.text1 },
  label: { fontSize: label.fontSize, fontWeight: fontWeightOf(label.fontWeight), flexShrink: 1 },
  count: { flexShrink: 0, color: web.text3, fontSize: theme.fontSize[16], fontWeight: '400' },
})
