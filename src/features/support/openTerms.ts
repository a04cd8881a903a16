import { openPrivacy } from './openPrivacy'
import { openWebsite } from './openWebsite'

export const openTerms = () => openWebsite('/legal/terms', openPrivacy)
