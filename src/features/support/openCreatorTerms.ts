import { openWebsite } from './openWebsite'

/** They stand on the website alone. */
export const openCreatorTerms = () => openWebsite('/legal/creator')
