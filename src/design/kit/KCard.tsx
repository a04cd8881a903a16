import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { theme } from '../theme'
import { vordaTheme } from '../vordaTheme'
import type { LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { card } = vordaTheme.component
const { cornerRadius, color, strokeColor } = card.base.enabled.root

const PADS = {
  s: card['pad=s'].enabled.root,
  m: card['pad=m'].enabled.root,
  l: card['pad=l'].enabled.root,
}

const box = { borderRadius: cornerRadius, backgroundColor: color }
const raised = { backgroundColor: card['tone=surface2'].enabled.root.color }

const outlined = { borderWidth: theme.borderWidth[1], borderColor: strokeColor }

interface KCardProps extends Omit<ComponentProps<typeof View>, 'style'>, LayoutProps {
  pad?: keyof typeof PADS
  tone?: 'surface1' | 'surface2'
  outline?: boolean
}

export function KCard({
  pad = KIT_DEFAULTS.KCard.pad,
  tone = KIT_DEFAULTS.KCard.tone,
  outline = KIT_DEFAULTS.KCard.outline,
  layout,
  ...rest
}: KCardProps) {
  return (
    <View {...rest} style={[box, PADS[pad], tone === 'surface2' && raised, outline && outlined, layout]} />
  )
}
