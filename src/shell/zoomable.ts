import type { NativeStackNavigationOptions } from 'expo-router'
import { ZOOM_PARAM, ZOOM_VALUE } from '@/frame/zoom/zoomParam'

/** For a page over the one below, which stays visible until this page has drawn itself. */
export const TRANSPARENT_MODAL: NativeStackNavigationOptions = {
  headerShown: false,
  presentation: 'transparentModal',
  contentStyle: { backgroundColor: 'transparent' },
}

export interface ShownRoute {
  params?: object
}

/** Options of a page that may open out of a card, which it then animates itself. */
export function zoomable({ params = {} }: ShownRoute): NativeStackNavigationOptions {
  const zoomed = Reflect.get(params, ZOOM_PARAM) === ZOOM_VALUE
  return zoomed ? { ...TRANSPARENT_MODAL, animation: 'none' } : { headerShown: false }
}
