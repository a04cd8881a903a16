import { openWebsite } from './parts/openWebsite'

/** Only the website has the creator terms, so there is no page of the app to fall back to. */
export const openCreatorTerms = () => openWebsite('/legal/creator')
