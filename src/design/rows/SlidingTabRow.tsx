import { createContext, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { web } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { useReducedMotion } from '../useReducedMotion'

const { base, 'size=s': small } = vordaTheme.component.tab

interface TabPosition {
  x: number
  width: number
}

/**
 * Through this context, the selected tab tells the row where to move the underline. Null outside a
 * `SlidingTabRow`.
 */
export const SmallTabRow = createContext<{
  /** False until the underline has its position. Until then, the selected tab draws its own underline. */
  placed: boolean
  /** Moves the underline to the tab at this position. */
  choose: (position: TabPosition) => void
} | null>(null)

/** Style of a tab inside a `SlidingTabRow`. */
export const smallTab = {
  box: {
    height: small.enabled.root.minHeight,
    paddingHorizontal: small.enabled.root.paddingX,
    marginBottom: 0,
    paddingTop: base.enabled.indicator.height,
  },
} as const

/** The underline's width in the layout. A transform stretches it to the width of the selected tab. */
const BAR_WIDTH = 100
const SLIDE = { duration: SHEET_MOTION.ms, easing: Easing.bezier(...SHEET_MOTION.enter) }

interface SlidingTabRowProps extends Omit<ViewProps, 'style'> {
  children?: ReactNode
  layout?: StyleProp<ViewStyle>
}

/** A row of tabs with one underline that slides and stretches to the selected tab. */
export function SlidingTabRow({ children, layout, ...rest }: SlidingTabRowProps) {
  const reducedMotion = useReducedMotion()
  const barCentre = useSharedValue(0)
  const barWidth = useSharedValue(0)
  const isFirstMove = useRef(true)
  const [placed, setPlaced] = useState(false)

  function choose({ x, width }: TabPosition) {
    const target = x + width / 2
    if (isFirstMove.current || reducedMotion) {
      barCentre.set(target)
      barWidth.set(width)
      isFirstMove.current = false
      setPlaced(true)
    } else {
      barCentre.set(withTiming(target, SLIDE))
      barWidth.set(withTiming(width, SLIDE))
    }
  }

  const barStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: barCentre.get() - BAR_WIDTH / 2 }, { scaleX: barWidth.get() / BAR_WIDTH }],
  }))

  return (
    <SmallTabRow value={{ placed, choose }}>
      <View accessibilityRole="tablist" {...rest} style={[styles.row, layout]}>
        {children}
        <View style={[styles.track, { opacity: placed ? 1 : 0 }]}>
          <Animated.View style={[styles.bar, barStyle]} />
        </View>
      </View>
    </SmallTabRow>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: small.enabled.list.gap },
  track: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: base.enabled.indicator.height,
    pointerEvents: 'none',
  },
  bar: { width: BAR_WIDTH, height: base.enabled.indicator.height, backgroundColor: web.text1 },
})
