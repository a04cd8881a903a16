import { BlurTargetView } from 'expo-blur'
import { useLayoutEffect, useRef, useSyncExternalStore, type RefObject } from 'react'
import { Platform, View } from 'react-native'
import { createStore } from '@/rules/createStore'
import { DarkBlur } from './DarkBlur'
import type { BlurredContentProps, GlassProps, UseIsTranslucent } from './types'

/** Before version 12, Android blurs on the CPU, which is too slow for a page that scrolls. */
const CAN_BLUR = Number(Platform.Version) >= 31

type TargetRef = RefObject<View | null>

const blurTargets = createStore<ReadonlyMap<string, TargetRef>>(new Map())

function updateBlurTargets(change: (targets: Map<string, TargetRef>) => void) {
  const targets = new Map(blurTargets.get())
  change(targets)
  blurTargets.set(targets)
}

const useBlurTarget = (page: string) =>
  useSyncExternalStore(blurTargets.subscribe, () => blurTargets.get().get(page))

export const useIsTranslucent: UseIsTranslucent = page => useBlurTarget(page) !== undefined

const PlainContent = ({ style, children }: BlurredContentProps) => <View style={style}>{children}</View>

function BlurContent({ page, ...rest }: BlurredContentProps) {
  const viewRef = useRef<View>(null)
  useLayoutEffect(() => {
    updateBlurTargets(targets => targets.set(page, viewRef))
    return () => updateBlurTargets(targets => targets.delete(page))
  }, [page])
  return <BlurTargetView {...rest} ref={viewRef} />
}

export const BlurredContent = CAN_BLUR ? BlurContent : PlainContent

export const Glass = ({ page, intensity, style }: GlassProps) => (
  <DarkBlur
    blurTarget={useBlurTarget(page)}
    blurMethod="dimezisBlurViewSdk31Plus"
    intensity={intensity}
    style={style}
  />
)
