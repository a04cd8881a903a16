import type { ComponentProps, ReactNode } from 'react'
import { Text, View } from 'react-native'
import { appBadge } from '../appStyles'
import { kit, theme, web } from '../theme'
import { useLargeText } from '../useLargeText'
import { vordaTheme } from '../vordaTheme'
import type { LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { badge } = vordaTheme.component

const toneStyles = ({ enabled }: (typeof badge)[Exclude<keyof typeof badge, 'base'>]) => ({
  box: { backgroundColor: enabled.root.color },
  text: enabled.label,
})

const withinParent = { maxWidth: '100%' } as const

const quiet = { color: web.text2 }

const TONES = {
  ok: toneStyles(badge['tone=positive']),
  wait: toneStyles(badge['tone=warning']),
  fail: toneStyles(badge['tone=critical']),
  brand: toneStyles(badge['tone=brand']),
  plain: { box: { backgroundColor: web.glass }, text: quiet },
  outline: {
    box: {
      borderWidth: theme.borderWidth[1],
      borderColor: vordaTheme.color.stroke['neutral-muted'],
      paddingHorizontal: kit.badge.paddingX - theme.borderWidth[1],
    },
    text: quiet,
  },
}

interface KBadgeProps extends Omit<ComponentProps<typeof View>, 'style' | 'children'>, LayoutProps {
  tone?: keyof typeof TONES
  children?: ReactNode
}

export function KBadge({ tone = KIT_DEFAULTS.KBadge.tone, layout, children, ...rest }: KBadgeProps) {
  const lines = useLargeText() ? 2 : 1
  return (
    <View {...rest} style={[appBadge.box, withinParent, TONES[tone].box, layout]}>
      <Text numberOfLines={lines} style={[appBadge.text, TONES[tone].text]}>
        {children}
      </Text>
    </View>
  )
}
