import type { ReactNode } from 'react'
import { View } from 'react-native'
import { vordaTheme } from '../vordaTheme'
import type { Placed } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { statusMark } = vordaTheme.component
const { root, icon } = statusMark.base.enabled
const neutral = statusMark['tone=neutral'].enabled
const { bg, fg } = vordaTheme.color

const circle = {
  width: root.size,
  height: root.size,
  borderRadius: root.cornerRadius,
  alignItems: 'center',
  justifyContent: 'center',
} as const

const TONES = {
  brand: { ground: root.color, icon: icon.color },
  neutral: { ground: neutral.root.color, icon: neutral.icon.color },
  positive: { ground: bg['positive-weak'], icon: fg.positive },
}

type StatusMarkTone = keyof typeof TONES

/** Size and colour of the icon inside the mark. */
export const statusMarkIcon = (tone: StatusMarkTone = KIT_DEFAULTS.KStatusMark.tone) => ({
  size: icon.size,
  color: TONES[tone].icon,
})

interface KStatusMarkProps extends Placed {
  tone?: StatusMarkTone
  children?: ReactNode
}

/** The sign at the head of a page that tells a state in words. */
export function KStatusMark({ tone = KIT_DEFAULTS.KStatusMark.tone, layout, children }: KStatusMarkProps) {
  return (
    <View aria-hidden style={[circle, { backgroundColor: TONES[tone].ground }, layout]}>
      {children}
    </View>
  )
}
