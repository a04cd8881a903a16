import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { vordaTheme } from '../vordaTheme'
import type { LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { page } = vordaTheme.component
const { gutterPhone, maxWidth } = page.base.enabled.root

const column = { width: '100%', alignSelf: 'center' } as const
const gutter = { paddingHorizontal: gutterPhone }
const upTo = (width: number) => ({ maxWidth: width + 2 * gutterPhone })

const WIDTHS = {
  full: {},
  page: upTo(maxWidth),
  wide: upTo(page['width=wide'].enabled.root.maxWidth),
  watch: upTo(page['width=watch'].enabled.root.maxWidth),
  narrow: upTo(page['width=narrow'].enabled.root.maxWidth),
}

interface KPageProps extends Omit<ComponentProps<typeof View>, 'style'>, LayoutProps {
  width?: keyof typeof WIDTHS
  /** True if the content may reach the edges of the screen. */
  bleed?: boolean
}

export function KPage({
  width = KIT_DEFAULTS.KPage.width,
  bleed = KIT_DEFAULTS.KPage.bleed,
  layout,
  ...rest
}: KPageProps) {
  return <View {...rest} style={[column, !bleed && [gutter, WIDTHS[width]], layout]} />
}
