import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { appLine } from '../appStyles'
import { SlidingTabRow } from '../rows/SlidingTabRow'
import { theme } from '../theme'
import type { Placed } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

export interface KTabsProps extends Omit<ComponentProps<typeof View>, 'style'>, Placed {
  /** Small tabs share one underline that slides from tab to tab. */
  size?: 'm' | 's'
  /** Tabs change with the press, whatever this says. */
  activation?: 'auto' | 'manual'
}

export function KTabs({ size = KIT_DEFAULTS.KTabs.size, layout, ...rest }: KTabsProps) {
  if (size === 's') return <SlidingTabRow {...rest} layout={layout} />
  return <View accessibilityRole="tablist" {...rest} style={[styles.list, layout]} />
}

const styles = StyleSheet.create({
  list: {
    flexDirection: 'row',
    gap: theme.space[8],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
})
