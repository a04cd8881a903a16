import type { View } from 'react-native'
import { goTo } from '@/design/navigation/goTo'
import { href } from '@/platform/links'
import type { CardTarget } from '@/rules/catalog/cardTarget'
import type { ImageSizeCap } from '@/rules/design/sizedImageUrl'
import { pendingZoomOrigin } from './pendingZoomOrigin'
import { ZOOM_PARAM, ZOOM_VALUE } from './zoomParam'

/**
 * Opens a page with an animation out of a card's picture. If the picture is not on the screen, there is no
 * animation.
 */
export function openZoomed(target: CardTarget, view: View | null, uri: string | null, cap?: ImageSizeCap) {
  if (!view) return goTo(target.href)
  view.measureInWindow((x, y, width, height) => {
    if (!(width > 0 && height > 0)) return goTo(target.href)
    pendingZoomOrigin.set({ key: target.key, rect: { x, y, width, height }, uri, cap })
    const params = { ...target.params, [ZOOM_PARAM]: ZOOM_VALUE }
    goTo(target.href, href({ pathname: target.pathname, params }))
  })
}
