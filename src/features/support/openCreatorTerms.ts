import { openWebsite } from './parts/openWebsite'

/** The app has no page with the creator terms to fall back to. */
export const openCreatorTerms = () => openWebsite('/legal/creator')
