import { router } from 'expo-router'
import type { View } from 'react-native'
import { href } from '@/platform/links'
import type { ImageCap } from '@/rules/design/sizedImageUrl'
import { pendingOrigin } from './pendingOrigin'
import { ZOOM_PARAM, ZOOM_VALUE } from './zoomParam'

export interface ZoomTarget {
  /** The whole address, for a page that opens without the zoom. */
  href: string
  /** The route and its parameters, for one that opens with it. */
  pathname: string
  params: Readonly<Record<string, string>>
  /** What the page shows: a work's slug or a clip's id. */
  key: string
}

/** Opens a page out of the card's picture, or plainly when that is not on the screen. */
export function openZoomed(target: ZoomTarget, view: View | null, uri: string | null, cap?: ImageCap) {
  if (!view) return router.push(href(target.href))
  view.measureInWindow((x, y, width, height) => {
    if (!(width > 0 && height > 0)) return router.push(href(target.href))
    pendingOrigin.set({ key: target.key, rect: { x, y, width, height }, uri, cap })
    const params = { ...target.params, [ZOOM_PARAM]: ZOOM_VALUE }
    router.push(href({ pathname: target.pathname, params }))
  })
}
