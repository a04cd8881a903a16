import type { NativeStackNavigationOptions } from 'expo-router'
import { ZOOM_PARAM, ZOOM_VALUE } from '@/frame/zoom/zoomParam'

/** Options of a page that appears over the previous one, which stays visible until the new page is drawn. */
export const TRANSPARENT_MODAL_OPTIONS: NativeStackNavigationOptions = {
  headerShown: false,
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
}

export interface ShownRoute {
  params?: object
}

/**
 * Options of a page that can be opened from a card with a zoom animation. The page runs this animation
 * itself, so the navigator's own animation is then turned off.
 */
export function zoomable({ params = {} }: ShownRoute): NativeStackNavigationOptions {
  const isZoomed = Reflect.get(params, ZOOM_PARAM) === ZOOM_VALUE
  return isZoomed ? { ...TRANSPARENT_MODAL_OPTIONS, animation: 'none' } : { headerShown: false }
}
