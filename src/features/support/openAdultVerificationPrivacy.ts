import { openPrivacy } from './openPrivacy'
import { openWebsite } from './parts/openWebsite'

/** What happens to the personal data of an age verification. */
export const openAdultVerificationPrivacy = () => openWebsite('/legal', openPrivacy)
