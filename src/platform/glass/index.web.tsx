import { useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { DarkBlur } from './DarkBlur'
import type { BlurredContentProps, GlassProps, UseIsTranslucent } from './types'

/** In browsers, `Glass` blurs everything behind it by itself, so it needs no `page`. */
export const BlurredContent = ({ style, children }: BlurredContentProps) => (
  <View style={style}>{children}</View>
)

export const Glass = ({ intensity, style }: GlassProps) => <DarkBlur intensity={intensity} style={style} />

const lessTransparency = window.matchMedia('(prefers-reduced-transparency: reduce)')

function subscribe(listener: () => void) {
  lessTransparency.addEventListener('change', listener)
  return () => lessTransparency.removeEventListener('change', listener)
}

export const useIsTranslucent: UseIsTranslucent = () =>
  !useSyncExternalStore(subscribe, () => lessTransparency.matches)
