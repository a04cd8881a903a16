import { lateNavigation } from './lateNavigation.mjs'
import { layers } from './layers.mjs'

export default { meta: { name: 'house' }, rules: { layers, 'late-navigation': lateNavigation } }
