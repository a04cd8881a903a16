import { openLegalPage } from './openLegalPage'

export const openTerms = () => openLegalPage('/legal/terms')
