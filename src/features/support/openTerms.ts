import { openPrivacy } from './openPrivacy'
import { openWebsite } from './parts/openWebsite'

export const openTerms = () => openWebsite('/legal/terms', openPrivacy)
