import { androidLayout } from './androidLayout.mjs'
import { lateNavigation } from './lateNavigation.mjs'
import { layers } from './layers.mjs'

export default {
  meta: { name: 'house' },
  rules: { 'android-layout': androidLayout, 'late-navigation': lateNavigation, layers },
}
