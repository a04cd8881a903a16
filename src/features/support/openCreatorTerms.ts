import { openWebsite } from './parts/openWebsite'

/** Opens the creator terms on the website. The app itself has no page for them. */
export const openCreatorTerms = () => openWebsite('/legal/creator')
