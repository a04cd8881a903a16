import { openLegalPage } from './openLegalPage'

/** What happens to the personal data of an age verification. */
export const openAdultVerificationPrivacy = () => void openLegalPage('/legal')
