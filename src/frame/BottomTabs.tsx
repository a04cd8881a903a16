import { use, useLayoutEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appLine, appNavigation, appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { setBottomInset, useBottomInset } from '@/design/screen/bottomInset'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { useKeyboardHeight } from '@/design/screen/useKeyboardHeight'
import { theme } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { Glass, useIsTranslucent } from '@/platform/glass'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { ShellSlotsContext } from './ShellSlotsContext'
import { TAB_ICONS, type TabName } from './tabs/tabNames'
import { useTabDrag } from './tabs/useTabDrag'
import { useTabLabel } from './useTabLabel'

export interface TabEntry {
  key: string
  name: TabName
  selected: boolean
  onPress: () => void
}

interface BottomTabsProps {
  entries: readonly TabEntry[]
  /** The route key of the page below the bar. */
  page: string
  /** True to show the notice of a scheduled account deletion above the bar. */
  notice?: boolean
  hidden?: boolean
}

const SLIDING = {
  transitionProperty: 'transform',
  transitionTimingFunction: cubicBezier(...SHEET_MOTION.enter),
} as const

/** Space between the notice and the bar. */
const GAP = theme.space[8]

/** The floating tab bar, with the notice of a scheduled account deletion above it. */
export function BottomTabs({ entries, page, notice = true, hidden = false }: BottomTabsProps) {
  const { deletionNotice } = use(ShellSlotsContext)
  const { bottom } = useSafeAreaInsets()
  const reducedMotion = useReducedMotion()
  const isHidden = useKeyboardHeight() > 0 || hidden
  // Total height of the bar and the notice above it. Both slide out of the window by this distance.
  const [height, setHeight] = useState<number>(appNavigation.height)
  const hiddenOffset = height + appNavigation.bottom + bottom + theme.space[8]

  const barTop = bottom + appNavigation.bottom + appNavigation.height
  // How far the notice is moved up, so that it doesn't cover the mini player or anything else that floats
  // over the bar. `useBottomInset` doesn't include the notice itself.
  const lift = Math.max(0, useBottomInset() - barTop)
  const [noticeHeight, setNoticeHeight] = useState<number | null>(null)
  const isInFront = usePageInFront()
  // `deletionNotice` may render nothing. It then has no height and covers nothing. The inset stays when
  // `notice` becomes false, because only pages that can show the notice leave space for it.
  useLayoutEffect(() => {
    if (isInFront && noticeHeight !== null)
      setBottomInset('notice', noticeHeight && barTop + lift + GAP + noticeHeight)
  }, [isInFront, barTop, lift, noticeHeight])

  return (
    <Animated.View
      aria-hidden={isHidden}
      // Not in `styles`: in browsers, an animated view ignores "box-none" there.
      pointerEvents="box-none"
      onLayout={event => setHeight(event.nativeEvent.layout.height)}
      style={[
        styles.place,
        SLIDING,
        {
          bottom: bottom + appNavigation.bottom,
          transform: [{ translateY: isHidden ? hiddenOffset : 0 }],
          transitionDuration: reducedMotion ? 0 : SHEET_MOTION.ms,
        },
      ]}
    >
      <View style={styles.group}>
        {notice && deletionNotice && (
          <View
            onLayout={({ nativeEvent: { layout } }) => {
              // In browsers, a page behind another one has no size. The height stays, so that the page doesn't
              // scroll when the viewer returns to it.
              if (layout.width > 0) setNoticeHeight(layout.height)
            }}
            style={[styles.notice, { marginBottom: lift }]}
          >
            {deletionNotice}
          </View>
        )}
        <Bar entries={entries} page={page} isHidden={isHidden} />
      </View>
    </Animated.View>
  )
}

interface BarProps extends Pick<BottomTabsProps, 'entries' | 'page'> {
  isHidden: boolean
}

function Bar({ entries, page, isHidden }: BarProps) {
  const label = useTabLabel()
  const isTranslucent = useIsTranslucent(page)
  const { pan, pill, shownTab, onLayout } = useTabDrag({
    count: entries.length,
    selected: entries.findIndex(entry => entry.selected),
    open: index => entries[index]?.onPress(),
  })

  return (
    <View style={[styles.bar, !isTranslucent && styles.solid]}>
      {isTranslucent && <Glass page={page} intensity={appNavigation.blur} style={StyleSheet.absoluteFill} />}
      {isTranslucent && <View style={styles.sheen} />}
      <GestureDetector gesture={pan}>
        <View accessibilityRole="tablist" onLayout={onLayout} style={styles.row}>
          <Animated.View style={[styles.pill, !isTranslucent && styles.solidPill, pill]} />
          {entries.map(({ key, name, selected, onPress }, index) => (
            <Pressable
              key={key}
              testID={`tab-${name}`}
              accessibilityRole="tab"
              accessibilityLabel={label(name)}
              {...ariaState({ selected }, 'aria-selected')}
              tabIndex={isHidden ? -1 : 0}
              onPress={onPress}
              style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
            >
              <Icon
                name={TAB_ICONS[name]}
                size={appNavigation.icon}
                color={index === shownTab ? appNavigation.active : appNavigation.idle}
                filled={name === 'index' && index === shownTab}
              />
            </Pressable>
          ))}
        </View>
      </GestureDetector>
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: appNavigation.side,
    right: appNavigation.side,
  },
  group: { alignItems: 'center', gap: GAP, pointerEvents: 'box-none' },
  notice: { width: '100%', maxWidth: appNavigation.maxWidth },
  bar: {
    width: '100%',
    maxWidth: appNavigation.maxWidth,
    height: appNavigation.height,
    padding: appNavigation.inset,
    overflow: 'hidden',
    borderRadius: appRadius.pill,
    borderWidth: appLine.width,
    borderColor: appNavigation.glassLine,
  },
  solid: { backgroundColor: appNavigation.background },
  sheen: { ...StyleSheet.absoluteFill, backgroundColor: appNavigation.glass },
  row: { flex: 1, flexDirection: 'row', gap: appNavigation.gap },
  pill: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    borderRadius: appRadius.pill,
    backgroundColor: appNavigation.glassSelected,
    pointerEvents: 'none',
  },
  solidPill: { backgroundColor: appNavigation.selected },
  tab: { flex: 1, minHeight: appNavigation.target, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
})
