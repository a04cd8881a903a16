import type { ReactNode } from 'react'
import { View } from 'react-native'
import { vordaTheme } from '../vordaTheme'
import type { LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { statusMark } = vordaTheme.component
const { root, icon } = statusMark.base.enabled
const neutral = statusMark['tone=neutral'].enabled

const circle = {
  width: root.size,
  height: root.size,
  borderRadius: root.cornerRadius,
  alignItems: 'center',
  justifyContent: 'center',
} as const

type StatusMarkTone = 'brand' | 'neutral'

export const statusMarkIcon = (tone: StatusMarkTone = KIT_DEFAULTS.KStatusMark.tone) => ({
  size: icon.size,
  color: tone === 'neutral' ? neutral.icon.color : icon.color,
})

interface KStatusMarkProps extends LayoutProps {
  tone?: StatusMarkTone
  children?: ReactNode
}

/** The round icon above a message about a status, such as a finished payment. */
export function KStatusMark({ tone = KIT_DEFAULTS.KStatusMark.tone, layout, children }: KStatusMarkProps) {
  const backgroundColor = tone === 'neutral' ? neutral.root.color : root.color
  return (
    <View aria-hidden style={[circle, { backgroundColor }, layout]}>
      {children}
    </View>
  )
}
