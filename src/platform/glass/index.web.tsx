import { useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { DarkBlur } from './DarkBlur'
import type { BlurredContentProps, GlassProps, UseIsTranslucent } from './types'

/** In browsers, `Glass` blurs whatever is behind it, so this component only renders its children. */
export const BlurredContent = ({ style, children }: BlurredContentProps) => (
  <View style={style}>{children}</View>
)

export const Glass = ({ intensity, style }: GlassProps) => <DarkBlur intensity={intensity} style={style} />

const reducedTransparency = window.matchMedia('(prefers-reduced-transparency: reduce)')

function subscribe(listener: () => void) {
  reducedTransparency.addEventListener('change', listener)
  return () => reducedTransparency.removeEventListener('change', listener)
}

export const useIsTranslucent: UseIsTranslucent = () =>
  !useSyncExternalStore(subscribe, () => reducedTransparency.matches)
