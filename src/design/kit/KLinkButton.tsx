import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import { linkProps } from '../navigation/linkProps'
import {
  BUTTON_SIZES,
  BUTTON_VARIANTS,
  MAX_LABEL_LINES,
  useButtonPadding,
  type ButtonSize,
  type ButtonVariant,
} from './buttonLook'
import type { ControlProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'
import { wrapStrings } from './wrapStrings'

export interface KLinkButtonProps extends ControlProps {
  href: string
  size?: ButtonSize
  variant?: ButtonVariant
  children?: ReactNode
}

export function KLinkButton({
  href,
  size = KIT_DEFAULTS.KLinkButton.size,
  variant = KIT_DEFAULTS.KLinkButton.variant,
  onPress,
  layout,
  children,
  ...rest
}: KLinkButtonProps) {
  const measures = BUTTON_SIZES[size]
  const look = BUTTON_VARIANTS[variant]
  const padding = useButtonPadding(size)
  return (
    <Pressable
      {...linkProps(href, onPress)}
      hitSlop={measures.hitSlop}
      {...rest}
      style={[measures.box, padding, look.box, layout]}
    >
      {wrapStrings(children, [measures.text, look.text], MAX_LABEL_LINES)}
    </Pressable>
  )
}
