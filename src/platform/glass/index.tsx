import { BlurTargetView } from 'expo-blur'
import { useLayoutEffect, useRef, useSyncExternalStore, type RefObject } from 'react'
import { Platform, View } from 'react-native'
import { createStore } from '@/rules/createStore'
import { DarkBlur } from './DarkBlur'
import type { GlassGroundProps, GlassProps, UseGlass } from './types'

/** Before version 12, Android blurs on the CPU, which is too slow for a page that scrolls. */
const BLURS = Number(Platform.Version) >= 31

type Ground = RefObject<View | null>

const grounds = createStore<ReadonlyMap<string, Ground>>(new Map())

function settle(page: string, ground: Ground | null) {
  const next = new Map(grounds.get())
  if (ground) next.set(page, ground)
  else next.delete(page)
  grounds.set(next)
}

const useGround = (page: string) => useSyncExternalStore(grounds.subscribe, () => grounds.get().get(page))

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
