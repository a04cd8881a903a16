import { lateLeads } from './lateLeads.mjs'
import { layers } from './layers.mjs'

export default { meta: { name: 'house' }, rules: { layers, 'late-leads': lateLeads } }
