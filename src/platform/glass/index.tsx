import { BlurTargetView } from 'expo-blur'
import { useLayoutEffect, useRef, useSyncExternalStore, type RefObject } from 'react'
import { Platform, View } from 'react-native'
import { DarkBlur } from './DarkBlur'
import type { GlassGroundProps, GlassProps, UseGlass } from './types'

export type { GlassGroundProps, GlassProps } from './types'

/** Older versions of Android blur on the processor, too slowly for a page that scrolls. */
const BLURS = Number(Platform.Version) >= 31

type Ground = RefObject<View | null>

const grounds = new Map<string, Ground>()
const listeners = new Set<() => void>()

function settle(page: string, ground: Ground | null) {
  if (ground) grounds.set(page, ground)
  else grounds.delete(page)
  listeners.forEach(listener => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const useGround = (page: string) => useSyncExternalStore(subscribe, () => grounds.get(page))

export const useGlass: UseGlass = page => useGround(page) !== undefined

const PlainGround = ({ style, children }: GlassGroundProps) => <View style={style}>{children}</View>

function BlurGround({ page, ...rest }: GlassGroundProps) {
  const view = useRef<View>(null)
  useLayoutEffect(() => {
    settle(page, view)
    return () => settle(page, null)
  }, [page])
  return <BlurTargetView {...rest} ref={view} />
}

export const GlassGround = BLURS ? BlurGround : PlainGround

export const Glass = ({ page, intensity, style }: GlassProps) => (
  <DarkBlur
    blurTarget={useGround(page)}
    blurMethod="dimezisBlurViewSdk31Plus"
    intensity={intensity}
    style={style}
  />
)
