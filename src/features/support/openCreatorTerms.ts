import { openWebsite } from './parts/openWebsite'

/** They stand on the website alone. */
export const openCreatorTerms = () => openWebsite('/legal/creator')
