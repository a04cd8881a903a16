import type { NativeStackNavigationOptions } from 'expo-router'
import { ZOOM_PARAM, ZOOM_VALUE } from '@/frame/zoom/zoomParam'

/** Lies over the page below, which shows through until this one draws itself. */
export const OVERLAY: NativeStackNavigationOptions = {
  headerShown: false,
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
}

export interface ShownRoute {
  params?: object
}

/** A page that grows out of a card draws its whole arrival itself; otherwise it slides in like the others. */
export function zoomable({ params = {} }: ShownRoute): NativeStackNavigationOptions {
  const zoomed = Reflect.get(params, ZOOM_PARAM) === ZOOM_VALUE
  return zoomed ? { ...OVERLAY, animation: 'none' } : { headerShown: false }
}
