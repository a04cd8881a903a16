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

function setBlurTarget(page: string, target: TargetRef | null) {
  const next = new Map(blurTargets.get())
  if (target) next.set(page, target)
  else next.delete(page)
  blurTargets.set(next)
}

const useBlurTarget = (page: string) =>
  useSyncExternalStore(blurTargets.subscribe, () => blurTargets.get().get(page))

export const useIsTranslucent: UseIsTranslucent = page => useBlurTarget(page) !== undefined

const PlainContent = ({ style, children }: BlurredContentProps) => <View style={style}>{children}</View>

function BlurContent({ page, ...rest }: BlurredContentProps) {
  const viewRef = useRef<View>(null)
  useLayoutEffect(() => {
    setBlurTarget(page, viewRef)
    return () => setBlurTarget(page, null)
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
